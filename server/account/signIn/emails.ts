import { z } from 'zod'
import { userAnswer } from '@/server/account/userAnswer'
import { notFound } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'
import { addressesOf, emailSchema, emailsOf, giveUp, makePrimary, userByEmail } from '@/server/users/addresses'
import { ENDPOINTS } from '@/services/endpoints'
import { codeSchema, sendCode } from './sendCode'
import { addWayIn, tellOfWaysIn } from './waysIn'

const oneEmail = { body: z.object({ email: emailSchema }) }

/** The e-mail addresses of an account. Each of them signs in; letters and codes go to the primary one. */
export function emailCalls(service: Service) {
  const { http, auth, codes, db, leaps, accountEvents } = service
  const { me } = ENDPOINTS

  http.post(me.emailRequest, oneEmail, ({ user, body, request }) => {
    // Without a phone, an address that somebody else has added could take the place of all others.
    if (!user.phone) auth.requireStepUp(user.id, request.headers)
    return sendCode(service, 'addEmail', body.email, user.id)
  })

  http.post(me.emailVerify, { body: z.object({ code: codeSchema }) }, ({ user, body }) => {
    const email = codes.lastTarget('addEmail', user.id)
    codes.check('addEmail', email, body.code, user.id)
    db.tx(() => addWayIn(service, user.id, email))
    return { user: userAnswer(service, user) }
  })

  // While the service was off, nobody could say that a new address isn't theirs.
  leaps.on((move, isShort) => {
    if (isShort) return
    for (const { address, addedAt } of db.all<{ address: string; addedAt: string }>(
      "select address, addedAt from emails where addedAt > ''",
    ))
      db.run('update emails set addedAt = ? where address = ?', move(addedAt), address)
  })

  http.get(me.emails, {}, ({ user }) => ({ others: emailsOf(service, user.id).others }))

  http.post(me.emailPrimary, oneEmail, ({ user, body }) => {
    if (userByEmail(service, body.email)?.id !== user.id) throw notFound()
    makePrimary(service, user.id, body.email)
    return { user: userAnswer(service, user), others: emailsOf(service, user.id).others }
  })

  http.post(me.emailRemove, oneEmail, ({ user, sessionId, body }) => {
    const before = addressesOf(db, user.id)
    // The last way in stays.
    if (!before.includes(body.email) || before.length === 1) throw notFound()
    db.tx(() => {
      giveUp(service, user, body.email)
      db.run('delete from emails where address = ?', body.email)
      auth.endSessions(user.id, sessionId)
      tellOfWaysIn(service, before, 'emailRemoved', body.email)
      accountEvents.emit('addresses', user.id)
    })
    return { user: userAnswer(service, user), others: emailsOf(service, user.id).others }
  })
}
