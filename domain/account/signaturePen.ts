import { clamp } from '@/domain/math/clamp'
import { between } from '@/domain/math/seededRandom'
import { pointsOf } from '@/formats/flatPoints'
import type { Signature } from '@/formats/signature'
import { tenths } from '@/formats/signaturePaths'

/** A stroke as the finger left it: x0, y0, x1, y1, … and the pen's width at each point. */
export type PenStroke = { p: number[]; w: number[] }

const W_START = 3
const W_THICK = 3.8
const W_THIN = 1.1
// In points a millisecond.
const V_SLOW = 0.15
const V_FAST = 2.2
/** How much of the way to the width for its speed the pen goes at each point. */
const W_SMOOTH = 0.25
const MARGIN = 6

type Touch = { x: number; y: number; time: number }

export const strokeAt = ({ x, y }: Touch): PenStroke => ({ p: [x, y], w: [W_START] })

/** The stroke drawn on to a point. Like ink, it gets thinner the faster it goes. */
export function drawnOn({ p, w }: PenStroke, to: Touch, from: Touch): PenStroke {
  const speed = Math.hypot(to.x - from.x, to.y - from.y) / Math.max(1, to.time - from.time)
  const target = between(clamp((speed - V_SLOW) / (V_FAST - V_SLOW), 0, 1), W_THICK, W_THIN)
  return { p: [...p, to.x, to.y], w: [...w, between(W_SMOOTH, w.at(-1) ?? W_START, target)] }
}

/** The stroke as someone sees it who has turned the phone so that its right edge is up. */
export const seenSideways = ({ p, w }: PenStroke): PenStroke => ({ p: pointsOf(p).flatMap(({ x, y }) => [y, -x]), w })

/** The strokes in a box of their own; null without a point. */
export function toSignature(strokes: PenStroke[]): Signature | null {
  const points = strokes.flatMap(({ p }) => pointsOf(p))
  if (points.length === 0) return null
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)]
  const [left, top] = [Math.min(...xs), Math.min(...ys)]
  return {
    w: Math.max(Math.max(...xs) - left, 1) + 2 * MARGIN,
    h: Math.max(Math.max(...ys) - top, 1) + 2 * MARGIN,
    strokes: strokes.map(({ p }) => p.map((value, at) => tenths(value - (at % 2 === 0 ? left : top) + MARGIN))),
    widths: strokes.map(({ w }) => w.map(tenths)),
  }
}
