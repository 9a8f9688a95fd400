// Where and how fast the words of the word rain fall, and which of them is being typed.
import { jamoCount, matchedJamoCount, normalizeTyped } from './typedText'

const SIDE = 16
const APART = 8
const DRAWS = 14
/** The pause after a word that is gone already. */
const SHORTEST_GAP_MS = 600

export type Drop = {
  index: number
  word: string
  x: number
  width: number
  size: number
  top: number
  distance: number
  fallMs: number
}

export const lineHeightOf = (size: number) => Math.round(size * 1.3)

/** The rain gets faster up to its tenth word. */
const haste = (index: number) => Math.min(1, index / 9)

export const isDue = (index: number, sinceLastMs: number, falling: Drop[]) =>
  sinceLastMs >= Math.round(2000 - 300 * haste(index)) || (falling.length === 0 && sinceLastMs > SHORTEST_GAP_MS)

/** `ceiling` and `floor` are the lines that a word stands on at its start and at its end. */
type Sky = { width: number; ceiling: number; floor: number }

/** A word about to fall, if possible beside those that are falling. */
export function dropOf(index: number, word: string, sky: Sky, falling: Drop[], random: () => number): Drop {
  const size = Math.min(40, Math.floor((sky.width - 48) / (word.length * 1.02)))
  const width = size * word.length * 1.02
  const places = Array.from({ length: DRAWS }, () => SIDE + random() * Math.max(0, sky.width - 2 * SIDE - width))
  const isFree = (x: number) =>
    falling.every(other => x >= other.x + other.width + APART || x + width + APART <= other.x)
  return {
    index,
    word,
    size,
    width,
    x: places.find(isFree) ?? places.at(-1) ?? SIDE,
    top: sky.ceiling - lineHeightOf(size),
    distance: Math.max(120, sky.floor - sky.ceiling),
    // A word of four jamo takes 3.4 s as the first, and 2.5 s as the tenth.
    fallMs: ((2200 + 600 * jamoCount(word)) / 4600) * (3400 - 900 * haste(index)),
  }
}

/** The word that the typed text is, or else has most of; the earlier of two. */
export function aimedAt(typed: string, falling: Drop[]) {
  const shared = falling.map(({ word }) => matchedJamoCount(typed, word))
  return falling.find(({ word }) => word === normalizeTyped(typed)) ?? falling[shared.indexOf(Math.max(1, ...shared))]
}

/** On a keyboard of ten keys it may still become another one: ㅎ is the second press of ㅅ. */
export const isLoneConsonant = (typed: string) => /^[ㄱ-ㅎ]$/.test(typed.trim())
