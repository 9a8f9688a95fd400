/*
 * Reads and sets the region whose weather the diary uses. Both calls pass their pending request to
 * one reader, so their answers have the same shape.
 */
import { asWeather } from '@/domain/diary/weather'
import type { LocalWeather, RegionGroup } from '@/domain/records/account/diary'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

const { weather } = ENDPOINTS

/** `filled` is how many diary entries the server has just given a weather. */
export type WeatherAnswer = LocalWeather & { filled: number }

const readWeather = async (answer: Promise<{ data: Partial<WeatherAnswer> }>): Promise<WeatherAnswer> => {
  const { data } = await answer
  // A missing count would turn into NaN; it becomes 0, so callers can test for `filled > 0`.
  return { region: data.region ?? null, weather: asWeather(data.weather), filled: Number(data.filled) || 0 }
}

export const weatherService = {
  regions: async () => {
    const { sido } = (await api.get<{ sido?: RegionGroup[] }>(weather.regions)).data
    // Anything but a list counts as no regions.
    return Array.isArray(sido) ? sido : []
  },
  mine: () => readWeather(api.get(weather.mine)),
  setRegion: (code: string) => readWeather(api.put(weather.setRegion, { code })),
}
