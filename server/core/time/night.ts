import { DAY_MS } from '@/domain/time/calendarDay'

/** From 21 to 9 o'clock in Korea, which is the second half of a day in UTC. */
export const isNight = (moment: Date) => moment.getUTCHours() >= 12

/** The moment itself, or the nine o'clock that ends its night: never earlier than what was promised. */
export const byDay = (moment: Date) =>
  isNight(moment) ? new Date(Math.ceil(moment.getTime() / DAY_MS) * DAY_MS) : moment
