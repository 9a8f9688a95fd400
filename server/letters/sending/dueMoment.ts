import { TZDate } from '@date-fns/tz'
import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import { DAY_MS, daysInMonth } from '@/domain/time/calendarDay'
import { dayParts } from '@/domain/time/isoDate'

/** What besides the letter decides when it is due. */
type DueFacts = {
  now: Date
  /** The writer's time zone, in which hours are meant. */
  zone: string
  /** When the writer died; null while nobody knows that they did. */
  diedAt: Date | null
  /** Of the person whose age counts. */
  birthdate?: string | null
  /** When a yearly letter last went out. */
  lastSentAt?: string | null
}

/** Whoever has travelled west since a yearly letter went out has the same day still before them. */
const SAME_DAY_ANYWHERE_MS = 2 * DAY_MS

/** The letter's hour on a day in the writer's time zone. Days that a month lacks count on into the next one. */
const atHour = (letter: DeliverySchedule, zone: string, year: number, month: number, day: number) =>
  new Date(new TZDate(year, month, day, letter.deliveryHour ?? 0, letter.deliveryMinute ?? 0, zone).getTime())

/** The day on which someone turns the age that the letter names. */
export function ageMoment(letter: DeliverySchedule, birthdate: string | null | undefined, zone: string) {
  const [year, month, day] = dayParts(birthdate)
  return year && month && day && letter.deliveryAge
    ? atHour(letter, zone, year + letter.deliveryAge, month - 1, day)
    : null
}

function nextYearly(letter: DeliverySchedule, after: Date, zone: string) {
  const { deliveryMonth, deliveryDay } = letter
  if (!deliveryMonth || !deliveryDay) return null
  const year = new TZDate(after, zone).getFullYear()
  const thisYear = atHour(letter, zone, year, deliveryMonth - 1, deliveryDay)
  return thisYear > after ? thisYear : atHour(letter, zone, year + 1, deliveryMonth - 1, deliveryDay)
}

function afterDeath(letter: DeliverySchedule, diedAt: Date, zone: string) {
  const died = new TZDate(diedAt, zone)
  const [year, month, day] = [died.getFullYear(), died.getMonth(), died.getDate()]
  if (letter.deliveryAfterYears) return atHour(letter, zone, year + letter.deliveryAfterYears, month, day)
  // A month after the 31st ends with the month, as a notice period does.
  const later = month + (letter.deliveryAfterMonths ?? 0)
  return atHour(letter, zone, year, later, Math.min(day, daysInMonth(year, later)))
}

/** When a letter is due next; null for one without a date, and for one that still waits for its writer's death. */
export function dueMoment(letter: DeliverySchedule, facts: DueFacts): Date | null {
  const { now, zone, diedAt, birthdate, lastSentAt } = facts
  switch (letter.deliveryMode) {
    case 'scheduled_share':
    case 'date':
      return letter.scheduledAt ? new Date(letter.scheduledAt) : null
    case 'after_death':
      return diedAt && afterDeath(letter, diedAt, zone)
    case 'after_death_yearly': {
      const after = Math.max(now.getTime(), lastSentAt ? Date.parse(lastSentAt) + SAME_DAY_ANYWHERE_MS : 0)
      return diedAt || !letter.deferIfAlive ? nextYearly(letter, new Date(after), zone) : null
    }
    case 'age': {
      // Whoever reached the age while the writer still lived gets the letter once it is released.
      const day = ageMoment(letter, birthdate, zone)
      return diedAt || (day && day > now && !letter.deferIfAlive) ? day : null
    }
    default:
      return null
  }
}

/** The same day and hour so many years later. */
function yearsLater(moment: Date, years: number, zone: string) {
  const later = new TZDate(moment, zone)
  later.setFullYear(later.getFullYear() + years)
  return new Date(later.getTime())
}

/** The same day and hour of a later year, in the first one in which it lies after a moment. */
export function sameDayAfter(day: Date, after: Date, zone: string) {
  let years = 1
  while (yearsLater(day, years, zone) <= after) years++
  return yearsLater(day, years, zone)
}
