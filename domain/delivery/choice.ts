import { clamp } from '@/domain/math/clamp'
import { isUnreachable } from '@/domain/people/contacts'
import type { DeliveryMode, DeliverySchedule } from '@/domain/records/letters/delivery'
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { birthday, computeAge } from '@/domain/time/age'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { type TimeOfDay, timeOfDay } from '@/domain/time/clockDial'
import { morningOf, morningOfTheirDay } from '@/domain/time/night'
import {
  type AfterlifeMode,
  hasDelivery,
  isAfterlifeMode,
  isPromise,
  isPromiseMode,
  type ModeChipKey,
  type PromiseMode,
  savedMode,
} from './modes'
import { planOf } from './plan'

export const MAX_OFFSET = { months: 12, years: 99 }

/** So long after the writer's death. */
export type OffsetTime = TimeOfDay & { unit: 'months' | 'years'; value: number }
/** The month counts from 1. */
export type MonthDayTime = TimeOfDay & { month: number; day: number }
export type AgeTime = TimeOfDay & { age: number }

/** What the user has chosen so far. Each mode keeps its own values, so that a look at another one loses nothing. */
export type DeliveryChoice = {
  chip: ModeChipKey
  promiseMode: PromiseMode
  afterlifeMode: AfterlifeMode
  sendAt: Date
  date: Date
  offset: OffsetTime
  yearly: MonthDayTime
  age: AgeTime
  ageRecipientId: string | undefined
  /** The one with which a letter waits for its writer's death already. It stays, also once it has been reached. */
  savedAge: number | null | undefined
}

export function modeOf({ chip, promiseMode, afterlifeMode }: DeliveryChoice): DeliveryMode {
  if (chip === 'promise') return promiseMode
  return chip === 'afterlife' ? afterlifeMode : chip
}

/** Another mode of the group that is chosen. */
export function withGroupMode(choice: DeliveryChoice, mode: AfterlifeMode): DeliveryChoice {
  return choice.chip === 'promise' && isPromiseMode(mode)
    ? { ...choice, promiseMode: mode }
    : { ...choice, afterlifeMode: mode }
}

/** Another moment for a letter whose own has passed. */
export const inAnHour = (choice: DeliveryChoice, now: Date): DeliveryChoice => {
  const moment = new Date(now.getTime() + HOUR_MS)
  return { ...choice, ...(modeOf(choice) === 'date' ? { date: moment } : { sendAt: moment }) }
}

/** At which age somebody gets a letter unless another is chosen: the next round one, and a future self at its own. */
export function usualAge(recipient: Recipient | undefined, now: Date) {
  const age = computeAge(recipient?.birthdate, now)
  if (age === null) return 50
  const { selfAge } = recipient ?? {}
  return selfAge && selfAge > age ? selfAge : Math.floor(age / 10) * 10 + 10
}

export const withAgeRecipient = (choice: DeliveryChoice, recipient: Recipient, now: Date): DeliveryChoice => ({
  ...choice,
  ageRecipientId: recipient.id,
  age: { ...choice.age, age: usualAge(recipient, now) },
})

/**
 * What is planned for a letter that goes to somebody else now: a day or an age that was only preset from the birthday of
 * whoever got it `before` is preset anew, and one that the user has chosen stays.
 */
export function planForOther(
  plan: DeliverySchedule,
  before: Recipient,
  reader: Recipient,
  now: Date,
): DeliverySchedule {
  const dayOf = ({ birthdate }: Recipient) => birthday(birthdate) ?? now
  const [their, day] = [dayOf(before), dayOf(reader)]
  const { deliveryMode, deliveryMonth, deliveryDay, deliveryAge, deliveryAgeRecipientId } = plan
  const isTheirAge = deliveryMode === 'age' && (deliveryAgeRecipientId ?? before.id) === before.id
  if (isTheirAge && deliveryAge === usualAge(before, now))
    return { ...plan, deliveryAge: usualAge(reader, now), deliveryAgeRecipientId: reader.id }
  const isTheirs = deliveryMonth === their.getMonth() + 1 && deliveryDay === their.getDate()
  return isTheirs ? { ...plan, deliveryMonth: day.getMonth() + 1, deliveryDay: day.getDate() } : plan
}

type Opening = {
  draft: ComposeDraft
  /** The user's own selves last. */
  recipients: Recipient[]
  preset: DeliveryPreset | null
  /** While it is, nothing new may wait for the user's death. */
  isRoomClosed: boolean
  now: Date
}

/** The mode that the step opens on, and whether as a promise. */
function firstMode({ draft, recipients, preset, isRoomClosed }: Opening): [DeliveryMode, boolean] {
  const { plan } = draft
  // What was to wait for the writer's death goes on doing so, whatever became of the room.
  if (plan?.deliveryMode) return [plan.deliveryMode, isPromise({ deferIfAlive: !isRoomClosed, ...plan })]
  const usual = isUnreachable(recipients) ? 'scheduled_share' : 'live_share'
  if (hasDelivery(draft)) {
    const saved = draft.id ? savedMode(draft) : undefined
    return saved && saved !== 'live_share' ? [saved, isPromise(draft)] : [usual, false]
  }
  if (!preset || preset.mode === 'live_share') return [usual, false]
  if (!isRoomClosed || !isAfterlifeMode(preset.mode)) return [preset.mode, false]
  return isPromiseMode(preset.mode) ? [preset.mode, true] : [usual, false]
}

function firstSendAt({ draft, preset, now }: Opening) {
  if (savedMode(draft) === 'scheduled_share' && draft.scheduledAt) return new Date(draft.scheduledAt)
  const morning = preset?.mode === 'scheduled_share' && preset.date ? morningOfTheirDay(preset.date) : null
  if (morning && morning > now) return morning
  // After midnight nobody is woken unless the user picks just that hour. It is day in Korea when America's night begins, and
  // from there the next morning for both would be a day away.
  const soon = new Date(now.getTime() + HOUR_MS)
  const nextMorning = morningOf(soon)
  return soon.getHours() < 9 && nextMorning.getHours() < 12 ? nextMorning : soon
}

function firstDate({ draft, now }: Opening) {
  if (savedMode(draft) === 'date' && draft.scheduledAt) return new Date(draft.scheduledAt)
  const date = new Date(now)
  date.setFullYear(now.getFullYear() + 10)
  return morningOf(date)
}

function firstOffset({
  deliveryAfterMonths,
  deliveryAfterYears,
  deliveryHour,
  deliveryMinute,
}: ComposeDraft): OffsetTime {
  const unit = deliveryAfterMonths ? 'months' : 'years'
  const value = clamp(deliveryAfterMonths || deliveryAfterYears || 1, 1, MAX_OFFSET[unit])
  return { unit, value, hour24: deliveryHour ?? 9, minute: deliveryMinute ?? 0 }
}

/**
 * Whether a letter has lain unfinished until the one it is for has reached the age that it was meant for. One for the time
 * after its writer's death still waits for that, and must not be offered to leave at once.
 */
function isAgeReached({ draft, preset, recipients, now }: Opening) {
  const { deliveryMode, deliveryAge, deliveryAgeRecipientId, deferIfAlive } = planOf(draft, preset) ?? {}
  if (deliveryMode !== 'age' || !deliveryAge || deferIfAlive) return false
  const reader = deliveryAgeRecipientId ? recipients.find(({ id }) => id === deliveryAgeRecipientId) : recipients[0]
  return (computeAge(reader?.birthdate, now) ?? 0) >= deliveryAge
}

/**
 * What the delivery step starts from: what was chosen for the letter before, else what an edited one was saved with,
 * else what its starter had in mind.
 */
export function firstChoice(begun: Opening): DeliveryChoice {
  const { plan, ...letter } = begun.draft
  const opening = isAgeReached(begun)
    ? { ...begun, draft: letter, preset: null }
    : { ...begun, draft: { ...begun.draft, ...plan } }
  const { draft, recipients, preset, now } = opening
  const [mode, isPromised] = firstMode(opening)
  const savedAs = (wanted: DeliveryMode): ComposeDraft => (savedMode(draft) === wanted ? draft : {})
  const timeOf = ({ deliveryHour, deliveryMinute }: ComposeDraft) =>
    deliveryHour == null ? timeOfDay(morningOf(now)) : { hour24: deliveryHour, minute: deliveryMinute ?? 0 }

  const yearly = savedAs('after_death_yearly')
  const day = birthday(recipients[0]?.birthdate) ?? now
  const ageRecipient = recipients.find(({ id }) => id === draft.deliveryAgeRecipientId) ?? recipients[0]
  const group = isPromised ? 'promise' : 'afterlife'
  return {
    chip: isAfterlifeMode(mode) ? group : mode,
    promiseMode: mode === 'age' ? mode : 'after_death_yearly',
    afterlifeMode: isAfterlifeMode(mode) ? mode : 'after_death',
    sendAt: firstSendAt(opening),
    date: firstDate(opening),
    offset: firstOffset(draft),
    yearly: {
      month: yearly.deliveryMonth ?? day.getMonth() + 1,
      day: yearly.deliveryDay ?? day.getDate(),
      ...timeOf(yearly),
    },
    age: { age: draft.deliveryAge ?? preset?.age ?? usualAge(ageRecipient, now), ...timeOf(savedAs('age')) },
    ageRecipientId: ageRecipient?.id,
    savedAge:
      letter.id && letter.deferIfAlive && letter.deliveryAgeRecipientId === ageRecipient?.id
        ? letter.deliveryAge
        : undefined,
  }
}
