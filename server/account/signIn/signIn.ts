import { z } from 'zod'
import { createUser, freeAddresses } from '@/server/account/accounts'
import { timeZoneSchema } from '@/server/account/timeZone'
import { userAnswer } from '@/server/account/userAnswer'
import type { Service } from '@/server/service'
import { emailSchema, phoneSchema, userAt, userByEmail, userByPhone } from '@/server/users/addresses'
import { isReleased, triggerOf } from '@/server/users/trigger'
import { needsPhone, userById } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { codeSchema, sendCode } from './sendCode'
import { addWayIn, tellOfWaysIn } from './waysIn'

/** Opens a session. Whoever was about to leave stays with it. */
export function enter(service: Service, userId: string) {
  const { db, auth, accountEvents } = service
  const restoredFromWithdrawal = db.tx(() => {
    const wasLeaving =
      db.run('update users set withdrawnAt = null where id = ? and withdrawnAt is not null', userId) > 0
    if (wasLeaving) accountEvents.emit('restored', userId)
    return wasLeaving
  })
  const user = userById(service, userId)
  return {
    ...auth.signIn(userId),
    user: userAnswer(service, user),
    needPhone: needsPhone(user),
    restoredFromWithdrawal,
  }
}

/** The stand-in for Google hands over the chosen address itself; a real token would have to be verified here. */
const googleTokenSchema = z
  .string()
  .startsWith('local.')
  .transform(token => token.slice('local.'.length))
  .pipe(emailSchema)

export function signInCalls(service: Service) {
  const { http, auth, codes, db } = service
  const { auth: paths } = ENDPOINTS

  /** Whoever is taken for dead has only days to say that they live, and may have to sign in for that. */
  const checkCode = (purpose: 'phone' | 'email', address: string, code: string) => {
    const owner = userAt(service, address)
    codes.check(purpose, address, code, null, owner !== null && triggerOf(service, owner.id).state === 'confirmed')
  }

  /** A known address signs in. A new one gets a ticket, with which a phone or the overseas sign-up makes the account. */
  const enterByEmail = (email: string) => {
    const known = userByEmail(service, email)
    if (!known) return { signupTicket: auth.signupTicket(email), needPhone: true, email, overseasAllowed: true }
    // Whoever reads the user's mail could read all letters and write in their name, and the user would hear of nothing.
    if (known.phone) tellOfWaysIn(service, [known.phone], 'enteredByEmail', email)
    return { ...enter(service, known.id), isNew: false }
  }

  const enterByPhone = (phone: string, email: string | undefined) => {
    const known = userByPhone(service, phone)
    if (known && email) addWayIn(service, known.id, email)
    const user = known ?? createUser(service, { phone, email })
    return { ...enter(service, user.id), isNew: !known }
  }

  http.open.post(paths.phoneRequest, { body: z.object({ phone: phoneSchema }) }, ({ body: { phone } }) => ({
    exists: userByPhone(service, phone) !== null,
    ...sendCode(service, 'phone', phone),
  }))

  http.open.post(
    paths.phoneVerify,
    { body: z.object({ phone: phoneSchema, code: codeSchema, signupTicket: z.string().optional() }) },
    ({ body: { phone, code, signupTicket } }) => {
      const email = signupTicket === undefined ? undefined : auth.ticketEmail(signupTicket)
      checkCode('phone', phone, code)
      const known = userByPhone(service, phone)
      if (known && isReleased(service, known.id)) return { numberTicket: auth.numberTicket(phone) }
      return db.tx(() => enterByPhone(phone, email))
    },
  )

  // After a release nobody but its holder can tell whether the number has passed on, or its owner lives after all.
  const claim = z.object({ numberTicket: z.string(), isNewHolder: z.boolean(), signupTicket: z.string().optional() })
  http.open.post(paths.phoneClaim, { body: claim }, ({ body: { numberTicket, isNewHolder, signupTicket } }) => {
    const phone = auth.ticketNumber(numberTicket)
    const email = signupTicket === undefined ? undefined : auth.ticketEmail(signupTicket)
    return db.tx(() => {
      const former = isNewHolder ? userByPhone(service, phone) : null
      if (former && isReleased(service, former.id)) freeAddresses(service, former, [phone])
      return enterByPhone(phone, email)
    })
  })

  http.open.post(paths.emailRequest, { body: z.object({ email: emailSchema }) }, ({ body }) =>
    sendCode(service, 'email', body.email),
  )

  http.open.post(
    paths.emailVerify,
    { body: z.object({ email: emailSchema, code: codeSchema }) },
    ({ body: { email, code } }) => {
      checkCode('email', email, code)
      return enterByEmail(email)
    },
  )

  http.open.post(paths.googleVerify, { body: z.object({ idToken: googleTokenSchema }) }, ({ body }) =>
    enterByEmail(body.idToken),
  )

  http.open.post(
    paths.signupOverseas,
    { body: z.object({ signupTicket: z.string(), timezone: timeZoneSchema.optional().catch(undefined) }) },
    ({ body: { signupTicket, timezone } }) => {
      const email = auth.ticketEmail(signupTicket)
      // A sign-up whose answer was lost comes again: the account is there by then.
      const known = userByEmail(service, email)
      const user = known ?? createUser(service, { email, zone: timezone })
      return { ...enter(service, user.id), isNew: !known }
    },
  )
}
