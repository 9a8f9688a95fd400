import { oneOf } from '@/domain/math/draw'
import { seededRandom } from '@/domain/math/seededRandom'
import type { RegionGroup } from '@/domain/records/account/diary'
import { WEATHERS, type Weather } from '@/domain/records/account/diary'
import { DISTRICTS } from '@/server/places/places'

/** Each name says that no weather service stands behind it. */
export const REGIONS = DISTRICTS.map(({ code, sido, name }) => ({ code, sido, name: `${name} · 연습 날씨` }))

export const REGION_GROUPS: RegionGroup[] = [...new Set(REGIONS.map(({ sido }) => sido))].map(short => ({
  short,
  regions: REGIONS.filter(({ sido }) => sido === short).map(({ code, name }) => ({ code, name })),
}))

/** On how many of a hundred days each weather comes: in winter, spring, summer and autumn. */
const ODDS: Record<Weather, number[]> = {
  sunny: [36, 34, 20, 40],
  partly: [20, 24, 20, 24],
  cloudy: [16, 14, 20, 13],
  rain: [3, 13, 27, 10],
  snow: [12, 0, 0, 0],
  wind: [10, 10, 2, 5],
  fog: [3, 4, 3, 7],
  storm: [0, 1, 8, 1],
}

/** Made up from the season, and the same for everybody who asks about that district on that calendar date. */
export function weatherOn(day: string, code: string): Weather {
  const month = Number(day.slice(5, 7))
  const season = Math.floor(month / 3) % 4
  const days = WEATHERS.flatMap(({ key }) => Array<Weather>(ODDS[key][season] ?? 0).fill(key))
  return oneOf(days, seededRandom(`${code} ${day}`)()) ?? 'sunny'
}
