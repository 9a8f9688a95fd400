import { type CalendarDay, calendarDayOf, daysInMonth, inMonth } from './calendarDay'
import { type DialTime, dialTimeOf, hour24 } from './clockDial'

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

/** Lifts a time of today wheel by wheel until it isn't past: 오전 9:40 at 15:20 becomes 오후 9:40. */
export function notBefore(time: DialTime, now: Date): DialTime {
  const earliest = dialTimeOf(now)
  const isAm = time.isAm && earliest.isAm
  if (isAm !== earliest.isAm) return time
  const hour = time.hour % 12 < earliest.hour % 12 ? earliest.hour : time.hour
  return { isAm, hour, minute: hour === earliest.hour ? Math.max(time.minute, earliest.minute) : time.minute }
}
