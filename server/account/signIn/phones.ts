import { z } from 'zod'
import { freeAddresses, mergeAccounts } from '@/server/account/accounts'
import { userAnswer } from '@/server/account/userAnswer'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { areApart } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { addressesOf, emailsOf, giveUp, phoneSchema, userByPhone } from '@/server/users/addresses'
import { isReleased, triggerOf } from '@/server/users/trigger'
import { needsPhone, userById } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { codeSchema, sendCode } from './sendCode'
import { enter } from './signIn'
import { tellOfWaysIn } from './waysIn'

const request = { body: z.object({ phone: phoneSchema }) }
const verify = { body: z.object({ phone: phoneSchema, code: codeSchema }) }

const phoneTaken = () =>
  new Refusal(409, 'phone_taken', '이미 다른 계정에서 쓰는 번호예요. 그 번호로 로그인하거나 다른 번호를 적어 주세요')

/** Linking a first phone to an account, changing it, and the rehearsal of a sign-up. */
export function phoneCalls(service: Service) {
  const { http, auth, codes, db, accountEvents } = service
  const { me } = ENDPOINTS

  /** Whoever proves the number of somebody who has died is its next holder, and gets nothing but the number. */
  const passesOn = (user: UserRow, former: UserRow) => isReleased(service, former.id) && !isReleased(service, user.id)

  /**
   * Whoever has a new number often signs up with it, finds nothing there but the letter with which a sign-up ends, and comes
   * back by e-mail. Others may have written there: to them, if the name is theirs, else to a wife whose phone the two now
   * share. So may they have kept a diary, which else is that of the number's former holder. An address there may be theirs,
   * too, and they would sign in to the joined account.
   */
  const isNewBeginning = ({ id, data }: UserRow, user: UserRow) =>
    !db.one(
      `select * from (select id from letters where userId = ?1 limit 1 offset 1)
        union all select id from people where userId = ?1
        union all select id from received where userId = ?1 and fromUserId <> ?1 and ?2 <> ?3
        union all select key from items where userId = ?1 and kind = 'diary' and ?2 <> ?3
        union all select address from emails where userId = ?1`,
      id,
      data.name,
      user.data.name,
    )

  /** A birth date alone may be mistyped, or be that of the lunar calendar. */
  const areTwoPeople = ({ data: one }: UserRow, { data: other }: UserRow) =>
    one.name !== other.name && !!one.birthdate && !!other.birthdate && one.birthdate !== other.birthdate

  /**
   * The fate of somebody who may have died must not become that of their number's new holder. And the code may have been
   * read by somebody else: a mother reads hers out to a daughter abroad, and nobody has blocked themselves.
   */
  const mayBeJoined = (user: UserRow, other: UserRow) =>
    [user, other].every(({ id }) => triggerOf(service, id).state === 'active') &&
    !areApart(service, user.id, other.id) &&
    !areTwoPeople(user, other)

  const setPhone = ({ user, sessionId }: { user: UserRow; sessionId: string }, phone: string) => {
    if (user.phone !== phone) {
      const former = userByPhone(service, phone)
      if (former && passesOn(user, former)) freeAddresses(service, former, [phone])
      else if (former) mergeAccounts(service, user, former)
      const before = addressesOf(db, user.id)
      if (user.phone) {
        giveUp(service, user, user.phone)
        auth.endSessions(user.id, sessionId)
      }
      tellOfWaysIn(service, before, user.phone ? 'phoneChanged' : 'phoneAdded', phone)
      db.run('update users set phone = ? where id = ?', phone, user.id)
      accountEvents.emit('addresses', user.id)
    }
    return userAnswer(service, userById(service, user.id))
  }

  http.post(me.phoneRequest, request, ({ user, body: { phone }, request }) => {
    // Whoever lives abroad may have the app open; all others have signed in just now, and can't go on without a number.
    if (!needsPhone(user)) auth.requireStepUp(user.id, request.headers)
    return { exists: userByPhone(service, phone) !== null, ...sendCode(service, 'link', phone, user.id) }
  })

  http.post(me.phoneVerify, verify, call => {
    const { user, sessionId, request } = call
    const { phone, code } = call.body
    // The answer to an earlier try got lost.
    if (user.phone === phone) return { user: userAnswer(service, user), merged: false, switched: false }
    // Linking in place of a phone that is there already is a change, which needs fresh proof.
    if (user.phone) auth.requireStepUp(user.id, request.headers)
    codes.check('link', phone, code, user.id)
    return db.tx(() => {
      const other = userByPhone(service, phone)
      if (!other || passesOn(user, other)) {
        return { user: setPhone(call, phone), merged: false, switched: false }
      }
      if (!mayBeJoined(user, other)) throw phoneTaken()

      // All that either has ends up in the account of the number. Somebody else may have read the code there, so that one
      // stays what it is, and both sides hear of it.
      const joining = emailsOf(service, user.id).email ?? user.phone ?? ''
      tellOfWaysIn(service, addressesOf(db, other.id), 'accountAdded', joining)
      tellOfWaysIn(service, addressesOf(db, user.id), 'accountJoined', phone)
      // The session goes on there, too: should the answer get lost, the next call still finds it.
      db.run('update sessions set userId = ? where id = ?', other.id, sessionId)
      mergeAccounts(service, other, user)
      const { token, refreshToken, user: answer } = enter(service, other.id)
      return { token, refreshToken, user: answer, merged: true, switched: false }
    })
  })

  const requireFree = (user: UserRow, phone: string) => {
    const other = userByPhone(service, phone)
    if (!other || other.id === user.id || passesOn(user, other)) return
    if (!mayBeJoined(user, other) || !isNewBeginning(other, user)) throw phoneTaken()
  }

  http.post(me.phoneChangeRequest, request, ({ user, body: { phone }, request }) => {
    auth.requireStepUp(user.id, request.headers)
    requireFree(user, phone)
    return sendCode(service, 'change', phone, user.id)
  })

  http.post(me.phoneChangeVerify, verify, call => {
    const { user, request } = call
    const { phone, code } = call.body
    auth.requireStepUp(user.id, request.headers)
    codes.check('change', phone, code, user.id)
    requireFree(user, phone)
    return { user: db.tx(() => setPhone(call, phone)) }
  })

  const requireTester = ({ data }: UserRow) => {
    if (!data.isOwner && !data.isTestAccount) throw new Refusal(403, 'testers_only')
  }

  http.post(me.signupTestCode, request, ({ user, body }) => {
    requireTester(user)
    return sendCode(service, 'rehearsal', body.phone, user.id)
  })

  http.post(me.signupTestVerify, verify, ({ user, body }) => {
    requireTester(user)
    codes.check('rehearsal', body.phone, body.code, user.id)
  })
}
