const KOREA_OFFSET_MS = 9 * 3_600_000

/** The only reader of the time. Tests hand in their own and move it. */
export type Clock = {
  now: () => Date
  iso: () => string
  /** The calendar date in Korea, by which daily things are counted. */
  serviceDay: () => string
}

export const clockFrom = (now: () => Date): Clock => ({
  now,
  iso: () => now().toISOString(),
  serviceDay: () => new Date(now().getTime() + KOREA_OFFSET_MS).toISOString().slice(0, 10),
})
