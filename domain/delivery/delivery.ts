import { isForTheDead, isUnreachable } from '@/domain/people/contacts'
import { type DeliverySchedule, NO_TIME, type SendKind } from '@/domain/records/letters/delivery'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { birthday, computeAge } from '@/domain/time/age'
import { type AgeTime, type DeliveryChoice, type MonthDayTime, modeOf, type OffsetTime, usualAge } from './choice'
import { hasDelivery } from './modes'

type AgeDelivery = AgeTime & {
  mode: 'age'
  isPromise: boolean
  /** The first age that still lies ahead. */
  minAge: number
  /** Unknown without a birth date. It has passed only for a letter that waits for its writer's death. */
  at: Date | null
}

/** When a letter is to arrive, and for whom. What the step shows and what is saved are both read from this. */
export type Delivery = { to: Recipient[] } & (
  | { mode: 'live_share' }
  /** For people who can't be reached yet. One to the dead is kept for good. */
  | { mode: 'undated'; isKept?: true }
  | { mode: 'scheduled_share'; at: Date }
  | { mode: 'date'; at: Date }
  | ({ mode: 'after_death' } & OffsetTime)
  | ({ mode: 'after_death_yearly'; isPromise: boolean } & MonthDayTime)
  | AgeDelivery
)

function ageDelivery(choice: DeliveryChoice, recipients: Recipient[], now: Date): Delivery {
  const recipient = recipients.find(({ id }) => id === choice.ageRecipientId) ?? recipients[0]
  const fullAge = computeAge(recipient?.birthdate, now)
  const born = birthday(recipient?.birthdate)
  const minAge = (fullAge ?? 0) + 1
  const { hour24, minute } = choice.age
  const isPromise = choice.chip === 'promise'
  const isKept = !isPromise && choice.age.age === choice.savedAge
  const age = isKept || choice.age.age >= minAge ? choice.age.age : usualAge(recipient, now)
  const at = born && new Date(born.getFullYear() + age, born.getMonth(), born.getDate(), hour24, minute)
  return { to: recipient ? [recipient] : [], mode: 'age', isPromise, age, minAge, hour24, minute, at }
}

export function deliveryOf(choice: DeliveryChoice, to: Recipient[], now: Date): Delivery {
  if (isForTheDead(to)) return { to, mode: 'undated', isKept: true }
  const mode = modeOf(choice)
  switch (mode) {
    case 'live_share':
      return { to, mode }
    case 'scheduled_share':
      return isUnreachable(to) ? { to, mode: 'undated' } : { to, mode, at: choice.sendAt }
    case 'date':
      return { to, mode, at: choice.date }
    case 'after_death':
      return { to, mode, ...choice.offset }
    case 'after_death_yearly':
      return { to, mode, isPromise: choice.chip === 'promise', ...choice.yearly }
    case 'age':
      return ageDelivery(choice, to, now)
  }
}

/** When a letter arrives, as far as its day is known: a yearly one on the next of its days. */
export function arrivalOf(delivery: Delivery, now: Date): Date | null {
  if ('at' in delivery) return delivery.at
  if (delivery.mode !== 'after_death_yearly') return null
  const { month, day, hour24, minute } = delivery
  const dayIn = (year: number) => new Date(year, month - 1, day, hour24, minute)
  const thisYear = dayIn(now.getFullYear())
  return thisYear > now ? thisYear : dayIn(now.getFullYear() + 1)
}

/** Whether the letter could ever arrive like this. */
export const canBeSaved = (delivery: Delivery) =>
  delivery.to.length > 0 && (delivery.mode !== 'age' || delivery.at !== null)

/** Whether a letter for a certain moment would have to leave at once. */
export const isOverdue = (delivery: Delivery, now: Date) =>
  (delivery.mode === 'scheduled_share' || delivery.mode === 'date') && delivery.at <= now

export function sendKindOf(delivery: Delivery): SendKind {
  if (delivery.mode === 'live_share') return 'now'
  if (delivery.mode === 'scheduled_share' || delivery.mode === 'undated') return 'soon'
  return 'isPromise' in delivery && delivery.isPromise ? 'soon' : 'after'
}

/** Everything is written each time, so that nothing of an earlier mode stays behind. */
const NO_SCHEDULE = { ...NO_TIME, deferIfAlive: true, repeat: false }

/** The fields that tell the server of a delivery. */
export function scheduleOf(delivery: Delivery): DeliverySchedule {
  if (delivery.mode === 'undated') return {}
  const schedule = {
    ...NO_SCHEDULE,
    deliveryMode: delivery.mode,
    ...('hour24' in delivery && { deliveryHour: delivery.hour24, deliveryMinute: delivery.minute }),
    ...('isPromise' in delivery && { deferIfAlive: !delivery.isPromise }),
  }
  switch (delivery.mode) {
    case 'live_share':
      return schedule
    case 'scheduled_share':
      return { ...schedule, scheduledAt: delivery.at.toISOString(), deferIfAlive: false }
    case 'date':
      return { ...schedule, scheduledAt: delivery.at.toISOString() }
    case 'after_death':
      return { ...schedule, [delivery.unit === 'years' ? 'deliveryAfterYears' : 'deliveryAfterMonths']: delivery.value }
    case 'after_death_yearly':
      return { ...schedule, deliveryMonth: delivery.month, deliveryDay: delivery.day }
    case 'age':
      return { ...schedule, deliveryAge: delivery.age, deliveryAgeRecipientId: delivery.to[0]?.id }
  }
}

type Plan = ComposeDraft['plan']

/**
 * What is planned for a letter once this was chosen. 지금 is no plan, and lets go a day that was only looked at; but a
 * letter that the step `found` waiting for a day goes on waiting for it until it is sent.
 */
export function planAfter(delivery: Delivery, plan: Plan, found: ComposeDraft): Plan {
  const waitsFor = hasDelivery(found) ? found.plan : undefined
  if (delivery.mode === 'live_share') return waitsFor
  if (delivery.mode !== 'undated') return scheduleOf(delivery)
  // Without a contact, 곧 has no day yet. For the dead nothing is chosen at all.
  return delivery.isKept || plan?.deliveryMode === 'scheduled_share' ? plan : waitsFor
}
