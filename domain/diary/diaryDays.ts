import type { DiaryEntry, LocalWeather, Weather } from '@/domain/records/account/diary'
import { monthDayOfIso, WEEKDAY_LABELS } from '@/domain/time/dateTexts'
import { toISODate } from '@/domain/time/isoDate'

export const DIARY_MAX_LENGTH = 2000

export type DiaryDay = { day: string; weather: Weather | null; entries: DiaryEntry[] }

/** The entries of one day come next to each other. A day has the weather of the first of them that has one. */
export function diaryDays(entries: readonly DiaryEntry[]) {
  const days: DiaryDay[] = []
  for (const entry of entries) {
    const last = days.at(-1)
    if (last?.day === entry.day) {
      last.entries.push(entry)
      last.weather ??= entry.weather
    } else days.push({ day: entry.day, weather: entry.weather, entries: [entry] })
  }
  return days
}

/** The weather of a new entry: a day keeps the one that it shows already, however the sky has changed since. */
export function autoWeather(days: readonly DiaryDay[], local: LocalWeather | undefined, now: Date) {
  if (!local?.region) return null
  return days.find(({ day }) => day === toISODate(now))?.weather ?? local.weather
}

/** Names the year, too, unless it is `thisYear`. */
export function dayLabel(day: string, thisYear?: number) {
  const year = thisYear && !day.startsWith(`${thisYear}-`) ? `${day.slice(0, 4)}년 ` : ''
  // A bare date is read as UTC, so it is the same day in every time zone only by its UTC fields.
  return `${year}${monthDayOfIso(day)} ${WEEKDAY_LABELS[new Date(day).getUTCDay()]}요일`
}
