import { z } from 'zod'
import { SIGNUP_BONUS_ML } from '@/domain/wallet/prices'
import { mergeAccounts } from '@/server/account/accounts'
import { userAnswer } from '@/server/account/userAnswer'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'
import { giveUp, phoneSchema, userByPhone } from '@/server/users/addresses'
import { triggerOf } from '@/server/users/trigger'
import { userById } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { codeSchema, sendCode } from './sendCode'
import { enter } from './signIn'

const request = { body: z.object({ phone: phoneSchema }) }
const verify = { body: z.object({ phone: phoneSchema, code: codeSchema }) }

const phoneTaken = () => new Refusal(409, 'phone_taken', '이미 다른 계정에서 쓰는 번호예요')

/** Linking a first phone to an account, changing it, and the rehearsal of a sign-up. */
export function phoneCalls(service: Service) {
  const { http, auth, codes, db, ledger, accountEvents } = service
  const { me } = ENDPOINTS

  const setPhone = (user: UserRow, phone: string) => {
    if (user.phone && user.phone !== phone) giveUp(service, user, user.phone)
    db.run('update users set phone = ? where id = ?', phone, user.id)
    accountEvents.emit('addresses', user.id)
    return userAnswer(service, userById(service, user.id))
  }

  const isHardlyUsed = (userId: string) =>
    !db.one('select id from letters where userId = ? union all select id from people where userId = ?', userId, userId)

  /** Linking in place of a phone that is there already is a change, which needs fresh proof. */
  const requireStepUpToReplace = (user: UserRow, headers: Record<string, unknown>) => {
    if (user.phone) auth.requireStepUp(user.id, headers)
  }

  http.post(me.phoneRequest, request, ({ user, body: { phone }, request }) => {
    requireStepUpToReplace(user, request.headers)
    return { exists: userByPhone(service, phone) !== null, ...sendCode(service, 'link', phone, user.id) }
  })

  http.post(me.phoneVerify, verify, ({ user, sessionId, body: { phone, code }, request }) => {
    // The answer to an earlier try got lost.
    if (user.phone === phone) return { user: userAnswer(service, user), merged: false, switched: false }
    requireStepUpToReplace(user, request.headers)
    codes.check('link', phone, code, user.id)
    return db.tx(() => {
      const other = userByPhone(service, phone)
      if (!other || other.id === user.id) return { user: setPhone(user, phone), merged: false, switched: false }

      // The number may have been a dead person's, and their fate must not become that of its new holder.
      if ([user, other].some(({ id }) => triggerOf(service, id).state !== 'active')) throw phoneTaken()

      // All that either has ends up in one account. One that was hardly used becomes part of the one that its owner had
      // forgotten, without a second welcome.
      const switched = isHardlyUsed(user.id)
      if (switched) {
        const welcomeMl = Math.min(SIGNUP_BONUS_ML, ledger.balance(user.id))
        if (welcomeMl > 0) ledger.book(user.id, 'signup_bonus', -welcomeMl, { label: '가입 보너스' })
      }
      const [into, from] = switched ? [other, user] : [user, other]
      // The session goes on in the account that is left: should the answer get lost, the next call still finds it.
      db.run('update sessions set userId = ? where id = ?', into.id, sessionId)
      mergeAccounts(service, into, userById(service, from.id), phone)
      const { token, refreshToken, user: answer } = enter(service, into.id)
      return { token, refreshToken, user: answer, merged: !switched, switched }
    })
  })

  const requireFree = (user: UserRow, phone: string) => {
    const other = userByPhone(service, phone)
    if (other && other.id !== user.id) throw phoneTaken()
  }

  http.post(me.phoneChangeRequest, request, ({ user, body: { phone }, request }) => {
    auth.requireStepUp(user.id, request.headers)
    requireFree(user, phone)
    return sendCode(service, 'change', phone, user.id)
  })

  http.post(me.phoneChangeVerify, verify, ({ user, body: { phone, code }, request }) => {
    auth.requireStepUp(user.id, request.headers)
    codes.check('change', phone, code, user.id)
    requireFree(user, phone)
    return { user: db.tx(() => setPhone(user, phone)) }
  })

  const requireTester = ({ data }: UserRow) => {
    if (!data.isOwner && !data.isTestAccount) throw new Refusal(403, 'testers_only')
  }

  http.post('/me/signup-test/code', request, ({ user, body }) => {
    requireTester(user)
    return sendCode(service, 'rehearsal', body.phone, user.id)
  })

  http.post('/me/signup-test/verify', verify, ({ user, body }) => {
    requireTester(user)
    codes.check('rehearsal', body.phone, body.code, user.id)
  })
}
