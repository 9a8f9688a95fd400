const KOREA_OFFSET_MS = 9 * 3_600_000

/** The calendar date in Korea, by which daily things are counted. */
export const serviceDayOf = (moment: Date) => new Date(moment.getTime() + KOREA_OFFSET_MS).toISOString().slice(0, 10)

/** When the calendar day of a moment began in Korea. */
export const serviceDayStart = (moment: Date) => new Date(`${serviceDayOf(moment)}T00:00+09:00`)

/** The only reader of the time. Tests hand in their own and move it. */
export type Clock = {
  now: () => Date
  iso: () => string
  serviceDay: () => string
  /** Missing where time goes on by itself. */
  move?: (to: Date) => void
}

export const clockFrom = (now: () => Date, move?: Clock['move']): Clock => ({
  now,
  move,
  iso: () => now().toISOString(),
  serviceDay: () => serviceDayOf(now()),
})
