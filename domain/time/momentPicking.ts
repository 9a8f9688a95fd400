import { type CalendarDay, calendarDayOf, daysInMonth, daysUntil, HOUR_MS, inMonth, MINUTE_MS } from './calendarDay'
import { type DialTime, dialTimeOf, hour24 } from './clockDial'
import { morningOf } from './night'

// The rules of a calendar with time wheels, in which a moment that lies ahead is picked.

const WEEK_DAYS = 7
/** Enough for any month, so that the grid never changes its height. */
const WEEKS = 6

/** The days of a month by weeks that begin on Sunday; null where a cell is empty. */
export function weeksOf({ year, month }: CalendarDay): (number | null)[][] {
  const firstWeekday = new Date(year, month, 1).getDay()
  return Array.from({ length: WEEKS }, (_, week) =>
    Array.from({ length: WEEK_DAYS }, (_, weekday) => {
      const day = week * WEEK_DAYS + weekday - firstWeekday + 1
      return day >= 1 && day <= daysInMonth(year, month) ? day : null
    }),
  )
}

const monthCount = ({ year, month }: CalendarDay) => year * 12 + month

/** A step back must not lead before the present month. */
export const canStepMonths = (picked: CalendarDay, by: number, today: CalendarDay) =>
  by > 0 || monthCount(picked) + by >= monthCount(today)

/** The same day some months on, or the nearest that is there and not past. */
export function stepMonths(picked: CalendarDay, by: number, today: CalendarDay) {
  const count = monthCount(picked) + by
  return inMonth({ ...picked, year: Math.floor(count / 12) }, count % 12, { min: today })
}

export const dayAfter = ({ year, month, day }: CalendarDay) => calendarDayOf(new Date(year, month, day + 1))

export const momentOf = ({ year, month, day }: CalendarDay, time: DialTime) =>
  new Date(year, month, day, hour24(time), time.minute)

/**
 * The time that stands there first when another day is picked than a moment's own. Whatever was picked is a full minute, and
 * stays; one with seconds was only preset an hour ahead, which means nothing for any day but today.
 */
export function firstTimeOn(day: CalendarDay, moment: Date, now: Date) {
  const there = momentOf(day, dialTimeOf(moment))
  const wasPicked = moment.getTime() % MINUTE_MS === 0
  if (wasPicked || daysUntil(there, moment) === 0) return dialTimeOf(there)
  return dialTimeOf(daysUntil(there, now) === 0 ? new Date(now.getTime() + HOUR_MS) : morningOf(there))
}

/** Lifts a time of today wheel by wheel until it isn't past: 오전 9:40 at 15:20 becomes 오후 9:40. */
export function notBefore(time: DialTime, now: Date): DialTime {
  const earliest = dialTimeOf(now)
  const isAm = time.isAm && earliest.isAm
  if (isAm !== earliest.isAm) return time
  const hour = time.hour % 12 < earliest.hour % 12 ? earliest.hour : time.hour
  return { isAm, hour, minute: hour === earliest.hour ? Math.max(time.minute, earliest.minute) : time.minute }
}
