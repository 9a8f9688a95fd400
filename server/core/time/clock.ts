import { kstDateOf } from '@/domain/time/koreaDay'

/** When the calendar day of a moment began in Korea. */
export const serviceDayStart = (moment: Date) => new Date(`${kstDateOf(moment)}T00:00+09:00`)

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
  serviceDay: () => kstDateOf(now()),
})
