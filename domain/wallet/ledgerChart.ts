import { easeOutCubic } from '@/domain/math/easing'

// The shapes and the timing of the ledger's charts, in px and ms.

export const TREND_HEIGHT = 132
const TREND_PEAK = 126
const TREND_STEP_MS = 350
const TALLEST_BAR = 78
const LEAST_BAR = 3

export const trendMs = (count: number) => count * TREND_STEP_MS

/** Things that grow one after another: each for `duration`, `step` later than the one before. */
type Sequence = { duration: number; step: number }

export const seqMs = (count: number, { duration, step }: Sequence) => duration + Math.max(0, count - 1) * step

/** How far one of them has grown, from 0 to 1. */
export const stagger = (index: number, elapsedMs: number, { duration, step }: Sequence) =>
  easeOutCubic((elapsedMs - index * step) / duration)

/** The chart begins a little below the lowest balance, so that small changes of a large one can be seen. */
export function trendHeights(balances: readonly number[]) {
  const lowest = Math.min(...balances)
  const highest = Math.max(...balances)
  const floor = Math.max(0, highest === lowest ? 0.6 * highest : lowest - 0.35 * (highest - lowest))
  return balances.map(balance =>
    highest === floor ? TREND_HEIGHT / 2 : ((balance - floor) / (highest - floor)) * TREND_PEAK,
  )
}

/** The points of the area under the balances, which grows from the left as one after the other rises. */
export function trendPolygon(heights: readonly number[], width: number, elapsedMs: number) {
  const last = heights.length - 1
  if (last < 1) return ''
  const rising = Math.min(last, Math.floor(elapsedMs / TREND_STEP_MS))
  const point = (index: number, height: number) => `${(index / last) * width},${TREND_HEIGHT - height}`
  const tops = heights
    .slice(0, rising + 1)
    .map((height, index) => point(index, height * easeOutCubic(elapsedMs / TREND_STEP_MS - index)))
  return [point(0, 0), ...tops, point(Math.min(last, rising + 1), 0)].join(' ')
}

/** The least amount is still seen. */
export const barHeight = (ml: number, topMl: number) => (ml > 0 ? Math.max(LEAST_BAR, (ml / topMl) * TALLEST_BAR) : 0)

export const dayOfMonth = (date: string) => `${Number(date.slice(8, 10))}`

/** 3/7 for the seventh of March. */
export const mdShort = (date: string) => `${Number(date.slice(5, 7))}/${dayOfMonth(date)}`
