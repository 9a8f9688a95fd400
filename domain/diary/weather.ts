import { WEATHERS, type Weather } from '@/domain/records/account/diary'

/** Null for what the app has no picture of. */
export const asWeather = (value: unknown) => WEATHERS.find(({ key }) => key === value)?.key ?? null

export const weatherLabel = (weather: Weather) => WEATHERS.find(({ key }) => key === weather)?.label ?? ''
