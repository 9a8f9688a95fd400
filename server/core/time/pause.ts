import type { Clock } from './clock'

/** What is left of a pause that began at a moment, if it ever did. One that has yet to begin was noted by a clock that has gone back since, and is over. */
export function secondsLeft(clock: Clock, pauseSeconds: number, since: string | number | null | undefined) {
  const passed = (clock.now().getTime() - new Date(since ?? 0).getTime()) / 1000
  const left = Math.ceil(pauseSeconds - passed)
  return left > pauseSeconds ? 0 : Math.max(left, 0)
}
