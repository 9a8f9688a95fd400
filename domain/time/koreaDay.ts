import { DAY_MS, HOUR_MS } from './calendarDay'

export const KOREA_ZONE = 'Asia/Seoul'
export const KOREA_OFFSET_MS = 9 * HOUR_MS

/** The calendar date in Korea, by which daily things and fees are counted wherever the user is. */
export const kstDateOf = (moment: Date) => new Date(moment.getTime() + KOREA_OFFSET_MS).toISOString().slice(0, 10)

/** The last calendar dates in Korea, today last. */
export const lastKstDays = (length: number, now: number) =>
  Array.from({ length }, (_, place) => kstDateOf(new Date(now - (length - 1 - place) * DAY_MS)))
