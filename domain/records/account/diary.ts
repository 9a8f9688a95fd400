import type { Versioned } from '@/domain/records/versioned'

export const WEATHERS = [
  { key: 'sunny', label: '맑음' },
  { key: 'partly', label: '구름 조금' },
  { key: 'cloudy', label: '흐림' },
  { key: 'rain', label: '비' },
  { key: 'snow', label: '눈' },
  { key: 'wind', label: '바람' },
  { key: 'fog', label: '안개' },
  { key: 'storm', label: '천둥번개' },
] as const

export type Weather = (typeof WEATHERS)[number]['key']

export type DiaryEntry = Versioned & {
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
