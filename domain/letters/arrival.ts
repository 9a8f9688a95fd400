import { isAfterDeath } from '@/domain/delivery/modes'
import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import type { Memorial } from '@/domain/records/letters/memorial'
import type { Message } from '@/domain/records/letters/message'
import { birthdayAt } from '@/domain/time/age'
import { dayParts, toISODate } from '@/domain/time/isoDate'

/** How long after the writer's death a letter arrives; null for one that doesn't wait for it. */
function afterMonths(letter: DeliverySchedule): number | null {
  if (letter.deliveryMode === 'after_death_yearly' || letter.deliveryMode === 'age') return 0
  if (letter.deliveryMode !== 'after_death') return null
  return (letter.deliveryAfterYears ?? 0) * 12 + (letter.deliveryAfterMonths ?? 0)
}

export const isUndatedDraft = (letter: DeliverySchedule) => !letter.scheduledAt && afterMonths(letter) === null

/** Where one of the user's letters lies. A promise that was kept is sent like any other letter. */
export function mailboxOf(letter: DeliverySchedule & { status?: string }) {
  if (letter.status === 'sent') return 'sent'
  return isUndatedDraft(letter) ? 'draft' : 'scheduled'
}

/** Sorts letters by when they arrive: dated ones, then those for after the writer's death, then the undated. */
export function byArrival(a: DeliverySchedule, b: DeliverySchedule) {
  if (a.scheduledAt && b.scheduledAt) return Date.parse(a.scheduledAt) - Date.parse(b.scheduledAt)
  if (a.scheduledAt || b.scheduledAt) return a.scheduledAt ? -1 : 1
  const [monthsA, monthsB] = [afterMonths(a), afterMonths(b)]
  if (monthsA !== null && monthsB !== null) return monthsA - monthsB
  return Number(monthsA === null) - Number(monthsB === null)
}

/** When a letter leaves of which the day is known: in such a year, where it is one for each. */
function leavingDay(schedule: DeliverySchedule, readers: Message['recipients'], year: number) {
  const { deliveryMode, scheduledAt, deliveryMonth, deliveryDay, deliveryAge, deliveryAgeRecipientId } = schedule
  if (scheduledAt) return new Date(scheduledAt)
  if (deliveryMode === 'age')
    return birthdayAt(readers.find(({ id }) => id === deliveryAgeRecipientId)?.birthdate, deliveryAge)
  return deliveryMonth && deliveryDay ? new Date(year, deliveryMonth - 1, deliveryDay) : null
}

/** Whether a letter waits for a day, or is planned for it. One for after its writer's death isn't, while they live. */
export function waitsForDay(letter: Message, day: string) {
  const schedule = letter.plan ?? letter
  if (letter.status === 'sent' || isAfterDeath(schedule)) return false
  const leaving = leavingDay(schedule, letter.recipients, dayParts(day)[0])
  return !!leaving && toISODate(leaving) === day
}

type Received = Partial<Pick<Memorial, 'arrivedAt' | 'createdAt' | 'readAt'>>

export const arrivalOf = (letter: Received) => Date.parse(letter.arrivedAt || letter.createdAt || '')

export const memorialArrived = (letter: Received, now: Date) => arrivalOf(letter) <= now.getTime()

export const arrivedMemorials = <T extends Received>(letters: readonly T[], now: Date) =>
  letters.filter(letter => memorialArrived(letter, now))

/** Letters that arrived before this moment never count as unread. */
const UNREAD_SINCE = Date.parse('2026-09-23T00:00:00.000Z')

export const isUnreadMemorial = (letter: Received) => !letter.readAt && arrivalOf(letter) >= UNREAD_SINCE
