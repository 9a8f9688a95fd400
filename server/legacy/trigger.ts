import type { TriggerEvent, TriggerStatus } from '@/domain/records/trigger'
import type { Guardian, TriggerState } from '@/domain/records/user'
import { DAY_MS, HOUR_MS } from '@/domain/time/calendarDay'
import type { UserRow } from '@/server/auth'
import { newId } from '@/server/ids'
import type { Service } from '@/server/service'

type TriggerRow = {
  userId: string
  state: TriggerState
  /** When the present state began. */
  stateSince: string
  /** From when the days to the next sign of life are counted. */
  baseAt: string | null
  data: Pick<
    TriggerStatus,
    'lastAliveAt' | 'events' | 'deathEvidenceUrl' | 'deathEvidenceUploadedAt' | 'deathEvidenceGuardianName'
  > & {
    /** When the user was last asked; the days of grace run from then. */
    askedAt?: string
    /** The service day on which a sign of life last earned something. */
    rewardedOn?: string
  }
}

export const triggerOf = ({ db, clock }: Service, userId: string): TriggerRow =>
  db.one<TriggerRow>('select * from triggers where userId = ?', userId) ?? {
    userId,
    state: 'active',
    stateSince: clock.iso(),
    baseAt: null,
    data: { events: [] },
  }

export const saveTrigger = ({ db }: Service, trigger: TriggerRow) => db.put('triggers', trigger)

export const checkTimes = ({ data }: UserRow) => ({
  aliveCheckDays: data.aliveCheckDays ?? 60,
  graceHours: data.graceHours ?? 72,
})

export const guardiansOf = ({ items }: Service, userId: string) => items.list<Guardian>(userId, 'guardian')

/** The trigger in its next state, with the change noted. */
const moved = (
  { clock }: Service,
  trigger: TriggerRow,
  to: TriggerState,
  reason: TriggerEvent['reason'],
  actor: string,
): TriggerRow => {
  const event = { id: newId(), from: trigger.state, to, reason, actor, at: clock.iso() }
  return {
    ...trigger,
    state: to,
    stateSince: event.at,
    data: { ...trigger.data, events: [event, ...trigger.data.events] },
  }
}

/** The count to the next sign of life starts anew. */
export const restarted = ({ clock }: Service, trigger: TriggerRow): TriggerRow => ({
  ...trigger,
  baseAt: clock.iso(),
  data: { ...trigger.data, askedAt: undefined },
})

/** The user lives: whatever was under way ends, and what guardians said no longer counts. Only a release is final. */
export function backToRest(service: Service, trigger: TriggerRow, reason: 'user_alive' | 'user_cancel'): TriggerRow {
  if (trigger.state === 'released') return trigger
  for (const guardian of guardiansOf(service, trigger.userId)) {
    service.items.put(trigger.userId, 'guardian', guardian.id, { ...guardian, approved: false })
  }
  const calm = trigger.state === 'active' ? trigger : moved(service, trigger, 'active', reason, 'user')
  return restarted(service, {
    ...calm,
    data: {
      ...calm.data,
      deathEvidenceUrl: null,
      deathEvidenceUploadedAt: null,
      deathEvidenceGuardianName: null,
    },
  })
}

/** What the passing of time does: ask for a sign of life, then turn to the guardians, and at last release the letters. */
function afterTime(service: Service, user: UserRow, trigger: TriggerRow): TriggerRow | null {
  const { clock, outbox } = service
  const { aliveCheckDays, graceHours } = checkTimes(user)
  const { state, stateSince, baseAt, data } = trigger
  const hasPassed = (since: string, ms: number) => clock.now().getTime() >= Date.parse(since) + ms

  if (state === 'active' && baseAt && !data.askedAt && hasPassed(baseAt, aliveCheckDays * DAY_MS)) {
    outbox.push(user.id, { type: 'alive_check' }, '오늘의 안부', '잘 지내고 계신가요? 안부를 남겨 주세요')
    return { ...trigger, data: { ...data, askedAt: clock.iso() } }
  }
  // Nobody but guardians can tell silence from death, so without them nothing ever follows from it.
  const isUnanswered = state === 'active' && data.askedAt && hasPassed(data.askedAt, graceHours * HOUR_MS)
  if (isUnanswered && guardiansOf(service, user.id).length > 0) {
    outbox.push(user.id, { type: 'trigger_verifying' }, '안부 확인', '응답이 없어 확인 절차가 시작됐어요')
    return moved(service, trigger, 'verifying', 'no_response', 'system')
  }
  const lastGraceMs = (graceHours * HOUR_MS) / (data.deathEvidenceUrl ? 2 : 1)
  if (state === 'confirmed' && hasPassed(stateSince, lastGraceMs)) {
    return moved(service, trigger, 'released', 'grace_passed', 'system')
  }
  return null
}

export function moveTriggers(service: Service) {
  const { db } = service
  const users = db.all<UserRow>(
    "select users.* from users join triggers on userId = users.id where state <> 'released' and withdrawnAt is null",
  )
  for (const user of users) {
    db.tx(() => {
      const next = afterTime(service, user, triggerOf(service, user.id))
      if (next) saveTrigger(service, next)
    })
  }
}
