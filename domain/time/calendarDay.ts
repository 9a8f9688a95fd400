import { clamp } from '@/domain/math/clamp'
import { dayParts } from './isoDate'

export const MINUTE_MS = 60_000
export const HOUR_MS = 3_600_000
export const DAY_MS = 86_400_000

/** The month counts from 0, as in Date. */
export type CalendarDay = { year: number; month: number; day: number }
export type DayBounds = { min?: CalendarDay; max?: CalendarDay }

export const calendarDayOf = (date: Date): CalendarDay => ({
  year: date.getFullYear(),
  month: date.getMonth(),
  day: date.getDate(),
})

const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime()

/** In calendar days: 0 for today, 1 for tomorrow. */
export const daysUntil = (date: Date, now: Date) => Math.round((midnight(date) - midnight(now)) / DAY_MS)

/** So many times 24 hours later; earlier for a number below 0. */
export const daysAfter = (moment: Date, days: number) => new Date(moment.getTime() + days * DAY_MS)

/** How often 24 hours have passed. */
export const daysSince = (instant: string, now: Date) => Math.floor((now.getTime() - Date.parse(instant)) / DAY_MS)

export const daysInMonth = (year: number, month: number) => new Date(year, month + 1, 0).getDate()

/** The same day of another year, which brings the month within the bounds too. */
export const inYear = (picked: CalendarDay, year: number, { min, max }: DayBounds) => {
  const first = min?.year === year ? min.month : 0
  const last = max?.year === year ? max.month : 11
  return inMonth({ ...picked, year }, clamp(picked.month, first, last), { min, max })
}

/** The same day of another month, or the nearest that this month and the bounds have. */
export const inMonth = ({ year, day }: CalendarDay, month: number, { min, max }: DayBounds): CalendarDay => {
  const isMonthOf = (bound: CalendarDay) => bound.year === year && bound.month === month
  const first = min && isMonthOf(min) ? min.day : 1
  const last = max && isMonthOf(max) ? max.day : daysInMonth(year, month)
  return { year, month, day: clamp(day, first, last) }
}

const order = ({ year, month, day }: CalendarDay) => year * 10_000 + month * 100 + day

export const isBefore = (day: CalendarDay, other: CalendarDay) => order(day) < order(other)

/** The day itself, or the bound that it lies beyond. */
export const withinBounds = (picked: CalendarDay, { min, max }: DayBounds) => {
  if (max && isBefore(max, picked)) return max
  if (min && isBefore(picked, min)) return min
  return picked
}

/** The local day, such as 2026-3-1. */
export const dayKey = (date: Date) => `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`

/** Counted in UTC, where every day has 24 hours. */
function dayNumber(key: string) {
  const [year, month, day] = dayParts(key)
  return Math.floor(Date.UTC(year, month - 1, day) / DAY_MS)
}

export const daysBetweenKeys = (earlier: string, later: string) => dayNumber(later) - dayNumber(earlier)

/**
 * The days from one day to the next such day of a year, 0 where they are the same. One whose first time lies ahead, such as a
 * wedding next May, has none before. 29 February counts as 1 March in other years.
 */
export function daysToNext(date: string, today: string) {
  const [firstYear, month, day] = dayParts(date)
  const year = Math.max(firstYear, dayParts(today)[0])
  const daysIn = (year: number) => daysBetweenKeys(today, `${year}-${month}-${day}`)
  const days = daysIn(year)
  return days < 0 ? daysIn(year + 1) : days
}

/** The day so many days after another, such as 2026-03-01. */
export const dateIn = (days: number, today: string) =>
  new Date((dayNumber(today) + days) * DAY_MS).toISOString().slice(0, 10)
