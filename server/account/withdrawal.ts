import { z } from 'zod'
import { computeAge, MIN_AGE } from '@/domain/time/age'
import { daysAfter } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { guardiansOf } from '@/server/legacy/guardians'
import { firstAddress, tell } from '@/server/legacy/tell'
import { nameOf, toGuardian } from '@/server/legacy/texts'
import { DRAFT, WAITING } from '@/server/letters/letters'
import { receivedCount } from '@/server/letters/reading/received'
import { takeBack } from '@/server/letters/sending/arrival'
import { VISIBLE } from '@/server/people/hidden'
import type { Service } from '@/server/service'
import { voices } from '@/server/users/keepsakes'
import { isReleased, triggerOf } from '@/server/users/trigger'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { freeAddresses, removeAccount } from './accounts'

/** Signing in within these days takes a withdrawal back. */
const GRACE_DAYS = 30

/**
 * A user's letters in the mailboxes of others, and those that were told of by text. Binds the user and then, twice,
 * `showPrivate`: a copy outlives its letter.
 */
const DELIVERED = `received where fromUserId = ? and userId is not fromUserId
  and (state = 'arrived' or userId is null and address is not null)
  and (? or not exists (select 1 from people where people.id = received.personId and people.isPrivate = 1))
  and not exists (select 1 from letters where letters.id = received.letterId and not ${VISIBLE})`

/** The accounts that are in their days of grace, and when each will be removed. */
export const leavingUsers = ({ db }: Service) =>
  db
    .all<UserRow & { withdrawnAt: string }>('select * from users where withdrawnAt is not null')
    .map(user => ({ user, dueAt: daysAfter(new Date(user.withdrawnAt), GRACE_DAYS) }))

const graceBegunBefore = ({ clock }: Service) => daysAfter(clock.now(), -GRACE_DAYS).toISOString()

/** Lets the days of grace of a user who has withdrawn be over. */
export const hurryWithdrawal = (service: Service, userId: string) =>
  service.db.run(
    'update users set withdrawnAt = ? where id = ? and withdrawnAt is not null',
    graceBegunBefore(service),
    userId,
  )

export function withdrawalCalls(service: Service) {
  const { http, db, auth, clock, leaps, outbox, tick, accountEvents } = service

  const count = (query: string, ...values: (string | boolean)[]) =>
    db.one<{ count: number }>(`select count(*) as count from ${query}`, ...values)?.count ?? 0

  /** Nobody may make the letters disappear while the user may have died. */
  const isTriggerActive = (userId: string) => ['verifying', 'confirmed'].includes(triggerOf(service, userId).state)

  /** What somebody has left stays, and whoever closes the account may only have been given their number. */
  const closeReleased = (user: UserRow) =>
    db.tx(() => {
      freeAddresses(service, user)
      auth.endSessions(user.id)
      db.run('update users set withdrawnAt = null where id = ?', user.id)
    })

  const { me } = ENDPOINTS
  http.get(me.withdrawSummary, {}, ({ user, showPrivate }) => ({
    messages: count(`letters where userId = ? and ${VISIBLE}`, user.id, showPrivate),
    scheduled: count(`letters where userId = ? and ${VISIBLE} and ${WAITING}`, user.id, showPrivate),
    drafts: count(`letters where userId = ? and ${VISIBLE} and ${DRAFT}`, user.id, showPrivate),
    delivered: count(DELIVERED, user.id, showPrivate, showPrivate),
    received: receivedCount(service, user.id, showPrivate),
    guardians: guardiansOf(service, user.id).length,
    veluMl: user.ml,
    hasVoice: voices(service).activeId(user.id) !== null,
    graceDays: GRACE_DAYS,
    isReleased: isReleased(service, user.id),
    blockedReason: isTriggerActive(user.id) ? 'trigger_active' : undefined,
  }))

  const tellGuardians = (user: UserRow) => {
    const addresses = guardiansOf(service, user.id).flatMap(guardian => firstAddress(service, user.id, guardian))
    tell(service, user, addresses, toGuardian.withdrawal(nameOf(user), GRACE_DAYS), user.id, outbox.byDay)
  }
  accountEvents.on('restored', outbox.takeBack)

  const choices = z.object({ deleteDelivered: z.boolean(), notifyGuardians: z.boolean() })
  http.post(me.withdraw, { body: choices }, ({ user, body: { deleteDelivered, notifyGuardians }, request }) => {
    if (isTriggerActive(user.id)) throw new Refusal(409, 'trigger_active')
    auth.requireStepUp(user.id, request.headers)
    if (isReleased(service, user.id)) return closeReleased(user)
    db.tx(() => {
      db.run('update users set withdrawnAt = ? where id = ?', clock.iso(), user.id)
      changeUser(service, user.id, { withdrawal: { deleteDelivered } })
      auth.endSessions(user.id)
      if (notifyGuardians) tellGuardians(user)
    })
  })

  const removeWithdrawn = () => {
    const graceEnd = graceBegunBefore(service)
    for (const user of db.all<UserRow>('select * from users where withdrawnAt <= ?', graceEnd)) {
      try {
        if (isReleased(service, user.id)) closeReleased(user)
        else removeAccount(service, user.id, user.data.withdrawal?.deleteDelivered)
      } catch (error) {
        // One account that can't be removed is tried again with the next tick, and must not keep the others here.
        console.error(error)
      }
    }
  }
  tick.every(removeWithdrawn)
  leaps.on((move, isShort) => {
    if (isShort) return
    for (const { user } of leavingUsers(service))
      db.run('update users set withdrawnAt = ? where id = ?', move(user.withdrawnAt), user.id)
  })

  http.post(me.underage, { body: z.object({ birthdate: z.iso.date() }) }, ({ user, body }) => {
    // The phone's day may lie behind the one here, so somebody whose birthday it is counts as younger still.
    const yesterday = daysAfter(clock.now(), -1)
    if ((computeAge(body.birthdate, yesterday) ?? 0) >= MIN_AGE) throw new Refusal(422, 'old_enough')
    // The age is asked before anything can be written. Later, only a withdrawal with its proof and grace ends an account.
    const isInUse = ['letters', 'people'].some(table => count(`${table} where userId = ?`, user.id) > 0)
    if (isInUse) throw new Refusal(422, 'account_in_use')
    db.tx(() => {
      // They were there before the account, and will be when the child is old enough, or has chosen the right year.
      takeBack(service, user)
      removeAccount(service, user.id)
    })
  })
}
