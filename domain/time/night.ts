import { DAY_MS } from './calendarDay'

/** From 21 to 9 o'clock in Korea, which is the second half of a day in UTC. */
export const isNight = (moment: Date) => moment.getUTCHours() >= 12

/** The moment itself, or the nine o'clock that ends its night: never earlier than what was promised. */
export const byDay = (moment: Date) =>
  isNight(moment) ? new Date(Math.ceil(moment.getTime() / DAY_MS) * DAY_MS) : moment

/**
 * When a letter arrives on a day for which the writer has picked no time: at nine by their own clock, and from abroad later,
 * where that would be night in Korea.
 */
export const morningOf = (day: Date) => byDay(new Date(new Date(day).setHours(9, 0, 0, 0)))

/**
 * The same for a day that is somebody's in Korea, such as a mother's birthday. Where it is night there at nine by the writer's
 * clock, it is nine there: from America that is the evening before.
 */
export function morningOfTheirDay(date: string) {
  const here = new Date(`${date}T09:00`)
  return isNight(here) ? new Date(`${date}T09:00+09:00`) : here
}
