import { between } from '@/domain/math/seededRandom'
import { type Point, pointsOf } from '@/formats/flatPoints'
import { DIGITS, type GlyphSet } from '@/formats/glyphSet'
import { type Box, syllableParts } from './syllables'

/** A character in a unit cell, and how many cells it takes of the line. Without strokes it is set in type. */
export type Written = { advance: number; strokes: Point[][] | null }

type Glyph = { strokes: Point[][]; left: number; top: number; width: number; height: number }

/** 0 keeps a glyph's proportions, 1 stretches it to fill its box. */
const FIT_BLEND = 0.65
const MIN_EXTENT = 0.12
const LONE_JAMO_BOX: Box = [0.08, 0.2, 0.92, 0.92]
const DIGIT_SCALE = 0.85
const PUNCTUATION_SCALE = 0.8
/** Of a glyph's longer side. Written in a square as wide as the phone, it has far more points than a letter can show. */
const FINEST_STEP = 1 / 10

function thinned(stroke: Point[], step: number) {
  const kept: Point[] = []
  for (const [at, point] of stroke.entries()) {
    const last = kept.at(-1)
    if (!last || at === stroke.length - 1 || Math.hypot(point.x - last.x, point.y - last.y) >= step) kept.push(point)
  }
  return kept
}

function measured(flatStrokes: number[][]): Glyph {
  const strokes = flatStrokes.map(pointsOf)
  const [xs, ys] = [strokes.flat().map(({ x }) => x), strokes.flat().map(({ y }) => y)]
  const [left, top] = [Math.min(...xs), Math.min(...ys)]
  const [width, height] = [Math.max(...xs) - left, Math.max(...ys) - top]
  const step = Math.max(width, height) * FINEST_STEP
  return { strokes: strokes.map(stroke => thinned(stroke, step)), left, top, width, height }
}

const moved = ({ strokes }: Glyph, move: (point: Point) => Point) => strokes.map(stroke => stroke.map(move))

function fitted(glyph: Glyph, [left, top, right, bottom]: Box) {
  const across = (right - left) / Math.max(glyph.width, MIN_EXTENT)
  const down = (bottom - top) / Math.max(glyph.height, MIN_EXTENT)
  const even = Math.min(across, down)
  const [scaleX, scaleY] = [between(FIT_BLEND, even, across), between(FIT_BLEND, even, down)]
  return moved(glyph, ({ x, y }) => ({
    x: (left + right) / 2 + (x - glyph.left - glyph.width / 2) * scaleX,
    y: (top + bottom) / 2 + (y - glyph.top - glyph.height / 2) * scaleY,
  }))
}

/** A digit or mark stays as high in its cell as it was written: a full stop stays low. */
function writtenMark(character: string, glyph: Glyph): Written {
  const scale = DIGITS.includes(character) ? DIGIT_SCALE : PUNCTUATION_SCALE
  return {
    advance: glyph.width * DIGIT_SCALE + ('.,'.includes(character) ? 0.18 : 0.16),
    strokes: moved(glyph, ({ x, y }) => ({ x: (x - glyph.left) * scale, y: 0.5 + (y - 0.5) * scale })),
  }
}

const JAMO = /[ㄱ-ㅣ]/

/** The first that matches holds. At one width for all Latin letters, the wide ones would run into the next. */
const TYPED_ADVANCES: [characters: RegExp, cells: number][] = [
  [JAMO, 0.6],
  [/[MW]/, 0.84],
  [/[mw]/, 0.72],
  [/[fijlrtIJ]/, 0.32],
  [/[A-Z]/, 0.64],
  [/[a-z0-9]/, 0.5],
  [/[ -~]/, 0.36],
]

function typedAdvance(character: string) {
  const isEmoji = [...character].length > 1 || (character.codePointAt(0) ?? 0) >= 0x1f000
  return isEmoji ? 1 : (TYPED_ADVANCES.find(([characters]) => characters.test(character))?.[1] ?? 0.9)
}

function written(character: string, glyphs: Map<string, Glyph>): Written {
  const parts = syllableParts(character)?.map(({ key, box }) => {
    const glyph = glyphs.get(key)
    return glyph && fitted(glyph, box)
  })
  if (parts) return { advance: 1, strokes: parts.every(part => part !== undefined) ? parts.flat() : null }
  const glyph = glyphs.get(character)
  if (!glyph) return { advance: typedAdvance(character), strokes: null }
  return JAMO.test(character) ? { advance: 0.8, strokes: fitted(glyph, LONE_JAMO_BOX) } : writtenMark(character, glyph)
}

type Hand = (character: string) => Written
const hands = new WeakMap<GlyphSet, Hand>()

/** Writes any character with the glyphs of a set. Each is worked out once for as long as the set is kept. */
export function handOf(set: GlyphSet): Hand {
  const known = hands.get(set)
  if (known) return known
  const glyphs = new Map(Object.entries(set.glyphs).map(([key, { strokes }]) => [key, measured(strokes)]))
  const characters = new Map<string, Written>()
  const hand: Hand = character => {
    const result = characters.get(character) ?? written(character, glyphs)
    characters.set(character, result)
    return result
  }
  hands.set(set, hand)
  return hand
}
