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

/** Null for what the app has no picture of. */
export const asWeather = (value: unknown) => WEATHERS.find(({ key }) => key === value)?.key ?? null

export const weatherLabel = (weather: Weather) => WEATHERS.find(({ key }) => key === weather)?.label ?? ''
