import { z } from 'zod'
import { computeAge, MIN_AGE } from '@/domain/time/age'
import { DAY_MS } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/auth'
import { guardiansOf, triggerOf } from '@/server/legacy/trigger'
import { DRAFT, WAITING } from '@/server/letters/letters'
import { Refusal } from '@/server/refusal'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { removeAccount } from './accounts'
import { changeUser } from './user'
import { voices } from './vault'

/** Signing in within these days takes a withdrawal back. */
const GRACE_DAYS = 30

export function withdrawalCalls(service: Service) {
  const { http, db, auth, clock, tick, outbox } = service

  const count = (query: string, userId: string) =>
    db.one<{ count: number }>(`select count(*) as count from ${query}`, userId)?.count ?? 0

  /** While others are being asked whether the user has died, nobody may make the letters disappear. */
  const isTriggerActive = (userId: string) => ['verifying', 'confirmed'].includes(triggerOf(service, userId).state)

  http.get('/me/withdraw/summary', {}, ({ user }) => ({
    messages: count('letters where userId = ?', user.id),
    scheduled: count(`letters where userId = ? and ${WAITING}`, user.id),
    drafts: count(`letters where userId = ? and ${DRAFT}`, user.id),
    delivered: count("received where fromUserId = ? and userId <> fromUserId and state = 'arrived'", user.id),
    guardians: guardiansOf(service, user.id).length,
    veluMl: user.ml,
    hasVoice: voices(service).activeId(user.id) !== null,
    graceDays: GRACE_DAYS,
    blockedReason: isTriggerActive(user.id) ? 'trigger_active' : undefined,
  }))

  const tellGuardians = (user: UserRow) => {
    for (const { phone } of guardiansOf(service, user.id)) {
      outbox.sms(phone, `${user.data.name}님이 벨루를 떠나요. 앞으로는 확인을 부탁드리지 않아요.`)
    }
  }

  const choices = z.object({ deleteDelivered: z.boolean(), notifyGuardians: z.boolean() })
  http.post('/me/withdraw', { body: choices }, ({ user, body: { deleteDelivered, notifyGuardians }, request }) => {
    if (isTriggerActive(user.id)) throw new Refusal(409, 'trigger_active')
    auth.requireStepUp(user.id, request.headers)
    db.tx(() => {
      db.run('update users set withdrawnAt = ? where id = ?', clock.iso(), user.id)
      changeUser(service, user.id, { withdrawal: { deleteDelivered } })
      auth.endSessions(user.id)
      if (notifyGuardians) tellGuardians(user)
    })
  })

  const removeWithdrawn = () => {
    const graceEnd = new Date(clock.now().getTime() - GRACE_DAYS * DAY_MS).toISOString()
    for (const { id, data } of db.all<UserRow>('select * from users where withdrawnAt <= ?', graceEnd)) {
      removeAccount(service, id, data.withdrawal?.deleteDelivered)
    }
  }
  tick.every(removeWithdrawn)

  http.post(ENDPOINTS.me.underage, { body: z.object({ birthdate: z.iso.date() }) }, ({ user, body }) => {
    // The phone's day may lie behind the one here, so somebody whose birthday it is counts as younger still.
    const yesterday = new Date(clock.now().getTime() - DAY_MS)
    if ((computeAge(body.birthdate, yesterday) ?? 0) >= MIN_AGE) throw new Refusal(422, 'old_enough')
    removeAccount(service, user.id)
  })
}
