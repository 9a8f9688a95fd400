import { Easing } from 'react-native'
import { vs } from '@/components/kit/scale'
import { clamp } from '@/domain/math/clamp'

export const CHAT_RISE_MS = 11000
export const CHAT_DROP_AT = 11500
export const CHAT_DROP_MS = 3000
export const CHAT_END = CHAT_DROP_AT + CHAT_DROP_MS
export const DROP_EASE = Easing.inOut(Easing.quad)

/** Bubbles this near to the box are drawn. */
const MARGIN = vs(160)
const RANGE_BASE = 1000

/** Where a bubble stands in the chat. */
export type Spot = { y: number; height: number }

/** How much of its way the chat has risen after a share of the time: slowly at first, then faster and faster. */
const risen = (time: number) => 0.12 * time + 0.28 * time ** 2 + 0.6 * time ** 3

function timeWhenRisen(share: number) {
  let early = 0
  let late = 1
  while (late - early > 0.0001) {
    const middle = (early + late) / 2
    if (risen(middle) < share) early = middle
    else late = middle
  }
  return late
}

/** How a chat moves through a box: up from below its bottom edge, and a little down again at the end. */
export function chatScene(spots: readonly Spot[], boxHeight: number) {
  const last = spots.at(-1)
  const way = (last ? last.y + last.height : 0) + vs(120)
  const start = boxHeight + 4
  const popLine = boxHeight - vs(30)

  const topAt = (ms: number) => {
    const dropped = DROP_EASE(clamp((ms - CHAT_DROP_AT) / CHAT_DROP_MS, 0, 1))
    return start - way * risen(Math.min(1, ms / CHAT_RISE_MS)) + 0.3 * boxHeight * dropped
  }
  return {
    spots,
    /** The top of the chat within the box. */
    topAt,
    /** When a bubble has come far enough into view to pop in. */
    popsAt: ({ y }: Spot) => CHAT_RISE_MS * timeWhenRisen((start + y - popLine) / way),
    /** The bubbles in or near the box, as one number that `inRange` reads. */
    rangeAt: (ms: number) => {
      if (ms >= CHAT_END) return 0
      const top = topAt(ms)
      const first = spots.findIndex(({ y, height }) => top + y + height >= -MARGIN)
      const below = spots.findIndex(({ y }, i) => i >= first && top + y > boxHeight + MARGIN)
      return first * RANGE_BASE + (below < 0 ? spots.length : below)
    },
  }
}

export const inRange = (range: number, i: number) => i >= Math.floor(range / RANGE_BASE) && i < range % RANGE_BASE
