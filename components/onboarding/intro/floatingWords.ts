import { vs } from '@/components/kit/scale'
import { FLOAT_WORDS } from '@/data/intro/floatWords'
import { clamp } from '@/domain/math/clamp'
import { smoothstep } from '@/domain/math/easing'
import { between } from '@/domain/math/seededRandom'
import { sum } from '@/domain/math/sum'
import { OUT_CUBIC } from './showClock'

const WORD_COUNT = 36
const EDGE_WORD_COUNT = 9
const TRIES_MAX = 400

const WORDS_FIRST_AT = 500
const WORDS_SPREAD_MS = 14700
const WORD_HOLD_MS = 1000

export const WORD_LETTER_SPACING = -4

type Place = { x: number; y: number }
/** `ih` is the height that the glyphs themselves take up. */
type Size = { w: number; h: number; ih: number }

export type PlacedWord = Place &
  Size & {
    /** An upright word has one character on each line. */
    text: string
    vertical: boolean
    size: number
    /** When it begins to appear, how long that takes, and how long it dissolves after a moment's hold. */
    delay: number
    dur: number
    out: number
    /** It appears unevenly: how far it has come (`h`) when it reaches each opacity (`o`). */
    h1: number
    h2: number
    o1: number
    o2: number
  }

/** Any number between two. */
type Rnd = (a: number, b: number) => number

const shuffled = <T>(items: readonly T[], rnd: Rnd) =>
  items
    .map(item => ({ item, place: rnd(0, 1) }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item)

/** A word at a size of its own, which fits into the banner. */
function sized(word: string, width: number, height: number, rnd: Rnd) {
  const characters = [...word]
  const n = characters.length
  const drawn = vs(rnd(56, 112))
  if (n <= 3 && !word.includes(' ') && rnd(0, 1) < 0.3) {
    const size = Math.min(drawn, (0.9 * height) / n, 0.9 * width)
    return { text: characters.join('\n'), vertical: true, size, w: 1.02 * size, h: n * size, ih: 0.85 * n * size }
  }
  const advance = characters.reduce((sum, character) => sum + (character === ' ' ? 0.38 : 0.92), 0)
  const size = Math.min(drawn, (0.86 * width) / Math.max(1, advance - 0.04 * n))
  const w = Math.min(0.9 * width, Math.max(size, advance * size + WORD_LETTER_SPACING * n)) + 2
  return { text: word, vertical: false, size, w, h: size, ih: 0.85 * size }
}

function placeInside({ w, h }: Size, width: number, height: number, rnd: Rnd): Place {
  const margin = vs(14)
  return {
    x: rnd(margin, Math.max(margin, width - w - margin)),
    y: rnd(margin / 2, Math.max(margin, height - h - margin / 2)),
  }
}

function placeOverEdge({ w, h, ih }: Size, width: number, height: number, rnd: Rnd): Place {
  const beyond = rnd(0.04, 0.22)
  const side = Math.floor(rnd(0, 4))
  if (side === 0) return { x: -w * beyond, y: rnd(0, height - ih) }
  if (side === 1) return { x: width - w * (1 - beyond), y: rnd(0, height - ih) }
  const x = rnd(0, Math.max(0, width - w))
  return { x, y: side === 2 ? -h * beyond : height - h * (1 - beyond) }
}

/** How much of the placed words a word would cover. It stops counting at `enough`, which saves most of the work. */
function covered({ x, y }: Place, { w, ih }: Size, placed: readonly (Place & Size)[], enough: number) {
  let area = 0
  for (const other of placed) {
    const across = Math.min(x + w, other.x + other.w) - Math.max(x, other.x)
    const down = Math.min(y + ih, other.y + other.ih) - Math.max(y, other.y)
    if (across > 0 && down > 0) area += across * down
    if (area >= enough) break
  }
  return area
}

/** Everyday feelings and moments all over the banner, in the order in which they appear: slowly, then ever faster. */
export function layoutWords(width: number, height: number, random = Math.random): PlacedWord[] {
  const rnd: Rnd = (a, b) => between(random(), a, b)

  const words = shuffled(FLOAT_WORDS, rnd)
    .slice(0, WORD_COUNT)
    .map((word, i) => ({ ...sized(word, width, height, rnd), edge: i < EDGE_WORD_COUNT }))
    .sort((a, b) => b.w * b.h - a.w * a.h)

  const placed: ((typeof words)[number] & Place)[] = []
  for (const word of words) {
    let best = { x: 0, y: 0 }
    let least = Number.POSITIVE_INFINITY
    for (let tries = 0; tries < TRIES_MAX && least > 0; tries++) {
      const place = (word.edge ? placeOverEdge : placeInside)(word, width, height, rnd)
      const area = covered(place, word, placed, least)
      if (area < least) {
        best = place
        least = area
      }
    }
    placed.push({ ...word, ...best })
  }

  const gaps = placed.slice(1).map((_, i) => 0.955 ** i * rnd(0.55, 1.45))
  return shuffled(placed, rnd).map((word, i) => ({
    ...word,
    delay: WORDS_FIRST_AT + (sum(gaps.slice(0, i)) / sum(gaps)) * WORDS_SPREAD_MS,
    dur: rnd(2800, 4200),
    out: rnd(2500, 3500),
    o1: rnd(0.12, 0.4),
    o2: rnd(0.4, 0.8),
    h1: rnd(0.15, 0.4),
    h2: rnd(0.5, 0.78),
  }))
}

/** How strongly a word is blurred before it appears. */
export const maxBlur = ({ size }: PlacedWord) => 0.32 * size

/** When the last trace of a word is gone. */
export const goneAt = ({ delay, dur, out }: PlacedWord) => delay + dur + WORD_HOLD_MS + out

/** Goes from `v0` to `v3` as a word surfaces, and passes the values between at the word's own uneven pace. */
function uneven({ h1, h2 }: PlacedWord, surfaced: number, [v0, v1, v2, v3]: [number, number, number, number]) {
  if (surfaced < h1) return between(surfaced / h1, v0, v1)
  if (surfaced < h2) return between((surfaced - h1) / (h2 - h1), v1, v2)
  return between((surfaced - h2) / (1 - h2), v2, v3)
}

/** How a word looks at a moment of the show: it surfaces out of a blur, holds and dissolves again. */
export function wordLook(word: PlacedWord, ms: number) {
  const { delay, dur, o1, o2 } = word
  const surfaced = OUT_CUBIC(clamp((ms - delay) / dur, 0, 1))
  const dissolved = smoothstep(delay + dur + WORD_HOLD_MS, goneAt(word), ms)
  return {
    opacity: uneven(word, surfaced, [0, o1, o2, 1]) * (1 - dissolved),
    blur: maxBlur(word) * (uneven(word, surfaced, [1, 0.7, 0.3, 0]) + 0.6 * dissolved),
  }
}
