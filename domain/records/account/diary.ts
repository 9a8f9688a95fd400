import type { Weather } from '@/domain/diary/weather'

export type DiaryEntry = {
  id: string
  /** The calendar date on which it was written, where the user was. */
  day: string
  body: string
  weather: Weather | null
}

/** A province by its short name, with the districts in which one can live. */
export type RegionGroup = { short: string; regions: { code: string; name: string }[] }

/** Where the user lives, and today's weather there. */
export type LocalWeather = {
  region: { code: string; sido: string; name: string } | null
  weather: Weather | null
}
