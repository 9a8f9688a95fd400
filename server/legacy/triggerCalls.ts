/*
 * Serves the user's side of the trigger and keeps it moving with the clock. Signs of life,
 * cancellations and changed periods go through backToRest, which ends what is under way and starts
 * the count anew; the calls first refuse users whose state no longer allows it. Account events
 * lead to the same step, and each tick lets moveTriggers take what is due further. The stored
 * trigger is shared by all of these, so it is read again after backToRest has changed it.
 */
import { z } from 'zod'
import { PERIOD_MAX, PERIOD_MIN } from '@/domain/legacy/aliveCheck'
import type { AliveCheckResult, AlivePeriod, TriggerStatus } from '@/domain/records/legacy/trigger'
import { ALIVE_HELLO_ML } from '@/domain/wallet/prices'
import type { Service } from '@/server/service'
import {
  checkTimes,
  refuseAfterDeath,
  refuseReleased,
  saveTrigger,
  type TriggerRow,
  triggerOf,
} from '@/server/users/trigger'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { guardianAnswers } from './guardians'
import { backToRest, moveTriggers, verifyMoment } from './steps'
import { waitDays } from './waitDays'

/** The signs of life, by whose absence all that is left behind is released. */
export function triggerCalls(service: Service) {
  const { http, db, clock, ledger, leaps, tick, accountEvents } = service
  const { trigger: paths } = ENDPOINTS

  http.get(paths.status, {}, ({ user, showPrivate }): { status: TriggerStatus } => {
    const trigger = triggerOf(service, user.id)
    const { state, baseAt, data } = trigger
    const { events, lastAliveAt = null } = data
    // It may be a family register, and whoever signs in after a release a stranger.
    const { deathEvidenceUrl = null, deathEvidenceUploadedAt = null } = state === 'released' ? {} : data
    // A name is looked up only where there is a document to show. It is that of the first guardian
    // in the list whose approval stands.
    const submitter = deathEvidenceUrl && guardianAnswers(service, user.id, showPrivate).find(one => one.approved)
    const deathEvidenceGuardianName = submitter ? submitter.name : null
    const evidence = { deathEvidenceUrl, deathEvidenceUploadedAt, deathEvidenceGuardianName }
    const times = {
      ...checkTimes(user),
      aliveBaseAt: baseAt,
      waitDays: waitDays(service, user, trigger),
      verifyAt: verifyMoment(service, user, trigger)?.toISOString() ?? null,
    }
    return { status: { state, events, lastAliveAt, ...times, ...evidence } }
  })

  // One transaction holds the new count, the reward mark and the booking, so a failure cannot
  // leave a reward booked without its mark.
  http.post(paths.alive, {}, ({ user }) =>
    db.tx((): AliveCheckResult => {
      refuseReleased(service, user.id)
      backToRest(service, user.id)
      // Read only after backToRest, since saving an older copy would bring back the state and base
      // that it has just replaced.
      const trigger = triggerOf(service, user.id)
      const today = clock.serviceDay()
      const lastAliveAt = clock.iso()
      // The days are compared, not the hours: an answer at 23:59 and another at 00:00 each earn
      // the reward, two on one day earn it once.
      const grantedMl = trigger.data.rewardedOn === today ? 0 : ALIVE_HELLO_ML
      saveTrigger(service, { ...trigger, data: { ...trigger.data, lastAliveAt, rewardedOn: today } })
      const details = { label: '오늘의 안부', detail: '잘 지낸다고 전했어요' }
      if (grantedMl) ledger.book(user.id, 'alive_check', grantedMl, details)
      return { lastAliveAt, grantedMl, veluTotal: ledger.balance(user.id) }
    }),
  )

  http.put(paths.period, { body: z.object({ days: z.int().min(PERIOD_MIN).max(PERIOD_MAX) }) }, ({ user, body }) =>
    db.tx((): AlivePeriod => {
      refuseAfterDeath(service, user.id)
      changeUser(service, user.id, { aliveCheckDays: body.days })
      // Comes after the change, so that the count starting here belongs to the new period.
      backToRest(service, user.id)
      const { baseAt, data } = triggerOf(service, user.id)
      return { aliveCheckDays: body.days, lastAliveAt: data.lastAliveAt ?? null, aliveBaseAt: baseAt }
    }),
  )

  http.post(paths.cancel, {}, ({ user }) => {
    refuseReleased(service, user.id)
    backToRest(service, user.id, { reason: 'user_cancel', actor: 'user' })
  })

  // The settings change period and grace with the rest of the user's record.
  accountEvents.on('profile', (userId, { aliveCheckDays, graceHours }) => {
    // Other changes to the profile say nothing about being alive and leave the count as it is.
    if (!aliveCheckDays && !graceHours) return
    refuseAfterDeath(service, userId)
    backToRest(service, userId)
  })

  // Else a question from long ago would count as unanswered within a second.
  const countAnew = (userId: string) => {
    // Without a base no count is running, and none is started here.
    if (triggerOf(service, userId).baseAt) backToRest(service, userId)
  }
  accountEvents.on('restored', countAnew)
  accountEvents.on('merged', countAnew)

  tick.every(() => moveTriggers(service))
  leaps.on((move, isShort) => {
    // When the clock leaps, the stored times are moved along, so that the spans already begun keep
    // their length. Released triggers have nothing left to wait for.
    for (const trigger of db.all<TriggerRow>("select * from triggers where state <> 'released'")) {
      const { stateSince, baseAt, data } = trigger
      // Up to the question days are counted, and from then on hours.
      if (isShort && trigger.state === 'active' && !data.askedAt) continue
      const { askedAt, approvedAt } = data
      saveTrigger(service, {
        ...trigger,
        stateSince: move(stateSince),
        baseAt: baseAt && move(baseAt),
        data: { ...data, askedAt: askedAt && move(askedAt), approvedAt: approvedAt && move(approvedAt) },
      })
    }
  })
}
