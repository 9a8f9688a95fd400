import { DEFAULT_GRACE_HOURS, DEFAULT_PERIOD_DAYS } from '@/domain/legacy/aliveCheck'
import type { TriggerState } from '@/domain/records/account/user'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { byDay } from '@/domain/time/night'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'

/** Where a message went. A mailbox is named by its account's id, or by the address of whoever may sign up yet. */
export type Address = {
  channel: 'sms' | 'mail' | 'mailbox'
  to: string
  /** Only a child is known to read there. */
  isChilds?: true
}

/** What has been done about one silence. A sign of life ends the round, and nothing of it counts in the next. */
type Round = Pick<TriggerStatus, 'deathEvidenceUrl' | 'deathEvidenceUploadedAt'> & {
  /** When the user was asked; the first grace runs from then. */
  askedAt?: string
  /** The guardians who were asked, and where. */
  asked?: (Address & { guardianId: string })[]
  /** The guardian who confirmed the death, and when. What is said at night counts from the morning on. */
  approvedBy?: string
  approvedAt?: string
  /** The end of the grace as the user was last told of it. */
  toldUntil?: string
  /** Everyone who has heard of the death, and must hear it if it was a mistake. */
  told?: Address[]
  /** What was asked at once of those who look after a pet or somebody close. */
  caretakers?: string[]
  /** When those on the list hear of it, since a guardian has said so. */
  funeralNoticeAt?: string
}

export type TriggerRow = {
  userId: string
  state: TriggerState
  /** When the present state began. */
  stateSince: string
  /** From when the days to the next sign of life are counted. */
  baseAt: string | null
  data: Round &
    Pick<TriggerStatus, 'lastAliveAt' | 'events'> & {
      /** The service day on which a sign of life last earned something. */
      rewardedOn?: string
      /** How often in a row a guardian has said that the user lives, who stayed silent. */
      vouched?: number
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
  aliveCheckDays: data.aliveCheckDays ?? DEFAULT_PERIOD_DAYS,
  graceHours: data.graceHours ?? DEFAULT_GRACE_HOURS,
})

/** Until when a confirmed death can be undone. The user can't move it: they say first that they live. */
export const releaseMoment = (user: UserRow, { stateSince, data }: TriggerRow) =>
  byDay(new Date(Date.parse(stateSince) + (checkTimes(user).graceHours * HOUR_MS) / (data.deathEvidenceUrl ? 2 : 1)))

/** Whoever signs in after a release may be a stranger who has been given the number. */
export const isReleased = (service: Service, userId: string) => triggerOf(service, userId).state === 'released'

/** From a guardian's word on, which others have heard as an obituary, until it turns out to be wrong. */
export const isTakenForDead = (service: Service, userId: string) =>
  ['confirmed', 'released'].includes(triggerOf(service, userId).state)

/** Whether its writer has died since. What somebody writes after a release is no such letter: they live. */
export function isLeftBehind(service: Service, writerId: string | null, writtenAt: string) {
  if (!writerId) return false
  const { state, stateSince } = triggerOf(service, writerId)
  return state === 'released' && writtenAt <= stateSince
}

export function refuseReleased(service: Service, userId: string) {
  if (!isReleased(service, userId)) return
  const text = '남긴 글이 이미 전해져서 바꿀 수 없어요. 잘못 전해졌다면 문의하기로 알려 주세요.'
  throw new Refusal(409, 'already_released', text)
}

/**
 * Belongs into every write that could change what a user leaves behind, whom it reaches, or who decides on it and when.
 * While their death stands confirmed, an heir may hold the phone: a user who lives says so first, and then goes on. After
 * the release it stays as it was for good, but for what was made since, by somebody who lives after all.
 */
export function refuseAfterDeath(service: Service, userId: string, madeAt = '') {
  const { state, stateSince } = triggerOf(service, userId)
  if (state === 'confirmed') {
    const text = '부고가 전해져서 지금은 바꿀 수 없어요. 본인이시라면 먼저 안부를 남겨 주세요.'
    throw new Refusal(409, 'death_confirmed', text)
  }
  if (madeAt < stateSince) refuseReleased(service, userId)
}
