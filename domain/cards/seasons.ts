import { CHUSEOK_SEASON_DAYS, FIXED_SEASONS, type MonthDay, type Season } from '@/data/cards/cardSeasons'
import { CHUSEOK } from '@/data/cards/lunarFeasts'
import { daysUntil } from '@/domain/time/calendarDay'

/** Local days, both of which belong to it. */
export type DayWindow = [first: Date, last: Date]

export const dayIn = (year: number, [month, day]: MonthDay) => new Date(year, month - 1, day)

export const isWithin = ([first, last]: DayWindow, date: Date) =>
  daysUntil(first, date) <= 0 && daysUntil(last, date) >= 0

export const hasSeason = (id: string) => id === 'chuseok' || FIXED_SEASONS.has(id)

function chuseokSeason(year: number): Season | undefined {
  const [month, day] = CHUSEOK[year] ?? []
  return month && day
    ? [
        [month, day - CHUSEOK_SEASON_DAYS],
        [month, day],
      ]
    : undefined
}

/** Those that start last year, this year and next year: January may still lie in last year's. */
function windowsAround(id: string, date: Date) {
  const thisYear = date.getFullYear()
  return [thisYear - 1, thisYear, thisYear + 1].flatMap((year): DayWindow[] => {
    const season = id === 'chuseok' ? chuseokSeason(year) : FIXED_SEASONS.get(id)
    if (!season) return []
    const [first, last] = [dayIn(year, season[0]), dayIn(year, season[1])]
    return [[first, last < first ? dayIn(year + 1, season[1]) : last]]
  })
}

export const cardEventInSeason = (id: string, date: Date) =>
  windowsAround(id, date).some(window => isWithin(window, date))

/** Not infinity, so that two of them still compare as equal. */
const NEVER = 1_000_000_000

/** 0 on the season's last day. */
export function daysLeft(id: string, date: Date) {
  const current = windowsAround(id, date).find(window => isWithin(window, date))
  return current ? daysUntil(current[1], date) : NEVER
}

export const daysToStart = (id: string, date: Date) =>
  windowsAround(id, date)
    .map(([first]) => daysUntil(first, date))
    .find(days => days > 0) ?? NEVER
