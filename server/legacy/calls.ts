import { z } from 'zod'
import type { AliveCheckResult, AlivePeriod, TriggerStatus } from '@/domain/records/trigger'
import { changeUser } from '@/server/account/user'
import { Refusal } from '@/server/refusal'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { lastRoomCalls } from './lastRoom'
import { backToRest, checkTimes, moveTriggers, restarted, saveTrigger, triggerOf } from './trigger'

const SIGN_OF_LIFE_ML = 3

/** The signs of life, by whose absence the letters left behind are released. */
export function legacyCalls(service: Service) {
  const { http, db, clock, ledger, tick, accountEvents } = service
  const { trigger: paths } = ENDPOINTS

  http.get(paths.status, {}, ({ user }): { status: TriggerStatus } => {
    const { state, baseAt, data } = triggerOf(service, user.id)
    const { askedAt, rewardedOn, ...record } = data
    return { status: { lastAliveAt: null, ...record, state, aliveBaseAt: baseAt, ...checkTimes(user) } }
  })

  http.post(paths.alive, {}, ({ user }) =>
    db.tx((): AliveCheckResult => {
      const today = clock.serviceDay()
      const lastAliveAt = clock.iso()
      const trigger = backToRest(service, triggerOf(service, user.id), 'user_alive')
      const grantedMl = trigger.data.rewardedOn === today ? 0 : SIGN_OF_LIFE_ML
      saveTrigger(service, { ...trigger, data: { ...trigger.data, lastAliveAt, rewardedOn: today } })
      if (grantedMl) ledger.book(user.id, 'alive_check', grantedMl, { label: '오늘의 안부' })
      return { lastAliveAt, grantedMl, veluTotal: ledger.balance(user.id) }
    }),
  )

  http.put(paths.period, { body: z.object({ days: z.int().min(3).max(90) }) }, ({ user, body }) =>
    db.tx((): AlivePeriod => {
      changeUser(service, user.id, { aliveCheckDays: body.days })
      const { baseAt, data } = restart(user.id)
      return { aliveCheckDays: body.days, lastAliveAt: data.lastAliveAt ?? null, aliveBaseAt: baseAt }
    }),
  )

  http.post(paths.cancel, {}, ({ user }) => {
    db.tx(() => {
      const trigger = triggerOf(service, user.id)
      if (trigger.state === 'released') throw new Refusal(409, 'already_released')
      saveTrigger(service, backToRest(service, trigger, 'user_cancel'))
    })
  })

  const restart = (userId: string) => {
    const trigger = restarted(service, triggerOf(service, userId))
    saveTrigger(service, trigger)
    return trigger
  }
  // The settings change the period with the rest of the user's record.
  accountEvents.on('profile', (userId, { aliveCheckDays }) => {
    if (aliveCheckDays) restart(userId)
  })

  lastRoomCalls(service)

  tick.every(() => moveTriggers(service))
}
