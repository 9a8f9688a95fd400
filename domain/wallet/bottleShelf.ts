import { clamp } from '@/domain/math/clamp'
import { splitVelu } from './veluBottles'

const FIRST_POP_MS = 743
const LIVE_BOTTLES = 8
/** A bottle this near to the window counts as seen. */
const LIVE_MARGIN = 60

/** The shelf that shows an amount: its bottles, big ones first, with the moment at which each pops in. */
export function shelfOf(ml: number) {
  const { big, small, remainder } = splitVelu(ml)
  const count = big + small
  const staggerMs = clamp(2000 / Math.max(1, count), 40, 240)
  return {
    bottles: Array.from({ length: count }, (_, i) => ({ isBig: i < big, popsAtMs: FIRST_POP_MS + i * staggerMs })),
    remainder,
    /** What no bottle holds begins to rise behind the shelf when half of them stand. */
    risesAtMs: FIRST_POP_MS + (count * staggerMs) / 2 + 150,
    standsAtMs: FIRST_POP_MS + count * staggerMs + 500,
  }
}

export type Shelf = ReturnType<typeof shelfOf>

/** A gift that is poured in before the user's eyes. The balance holds a real one already; any other is only shown. */
export type PouredGift = { ml: number; isReal: boolean }

export const amountsAround = (balance: number, { ml, isReal }: PouredGift) =>
  isReal ? { before: Math.max(0, balance - ml), after: balance } : { before: balance, after: balance + ml }

/** How long the amount before a gift is shown: until all of it stands, and a second more. */
export function beforeGiftMs(ml: number, fillMs: number) {
  const { standsAtMs, risesAtMs, remainder } = shelfOf(ml)
  return Math.max(1350, standsAtMs, remainder > 0 ? risesAtMs + fillMs : 0) + 1000
}

/** A stretch from top to bottom. */
export type Span = { y: number; height: number }

/** The few bottles whose liquid moves: all of a short shelf, else the first that are seen. */
export function liveBottles(count: number, places: ReadonlyMap<number, Span>, seen: Span): number[] {
  const all = Array.from({ length: count }, (_, i) => i)
  if (count <= LIVE_BOTTLES) return all
  const isSeen = (place?: Span) =>
    place && place.y + place.height >= seen.y - LIVE_MARGIN && place.y <= seen.y + seen.height + LIVE_MARGIN
  return all.filter(i => isSeen(places.get(i))).slice(0, LIVE_BOTTLES)
}
