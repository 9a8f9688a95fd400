import { isRecord } from '@/domain/isRecord'

/** The writer's own hand: for each Hangul letter, digit or mark the strokes it was written with, in a unit cell. */
export type GlyphSet = {
  v: 1
  glyphs: Record<string, { strokes: number[][] }>
}

const BASIC_CONSONANTS = [...'ㄱㄴㄷㄹㅁㅂㅅㅇㅈㅊㅋㅌㅍㅎ']
const BASIC_VOWELS = [...'ㅏㅑㅓㅕㅗㅛㅜㅠㅡㅣ']
export const DIGITS = [...'0123456789']
const PUNCTUATION = [...'.,?!~']

/** Every other Hangul letter is put together from these. */
export const REQUIRED_KEYS = [...BASIC_CONSONANTS, ...BASIC_VOWELS]
const OPTIONAL_KEYS = [...DIGITS, ...PUNCTUATION]
export const ALL_KEYS = [...REQUIRED_KEYS, ...OPTIONAL_KEYS]

export const GLYPH_MAX_STROKES = 8
const MAX_POINTS = 300
/** Strokes may leave their cell a little. */
export const CELL_REACH = { min: -0.3, max: 1.3 }

const field = (value: unknown, name: string): unknown => (isRecord(value) ? value[name] : undefined)

const isCoordinate = (value: unknown) => Number(value) >= CELL_REACH.min && Number(value) <= CELL_REACH.max

const readStroke = (value: unknown) =>
  Array.isArray(value) && value.length >= 2 && value.length % 2 === 0 && value.every(isCoordinate)
    ? value.map(coordinate => Math.round(Number(coordinate) * 1000) / 1000)
    : null

const readGlyph = (value: unknown) => {
  const given = field(value, 'strokes')
  if (!Array.isArray(given) || given.length < 1 || given.length > GLYPH_MAX_STROKES) return null
  const strokes = given.map(readStroke).filter(stroke => stroke !== null)
  return strokes.length === given.length && strokes.flat().length <= MAX_POINTS * 2 ? { strokes } : null
}

/** A clean glyph set, or null when anything about the value is wrong: half a hand can't be drawn. */
export function normalizeHandwriting(value: unknown): GlyphSet | null {
  const given = field(value, 'glyphs')
  if (typeof given !== 'object' || given === null || !REQUIRED_KEYS.every(key => key in given)) return null
  const glyphs: GlyphSet['glyphs'] = {}
  for (const [key, glyph] of Object.entries(given)) {
    const read = ALL_KEYS.includes(key) ? readGlyph(glyph) : null
    if (!read) return null
    glyphs[key] = read
  }
  return { v: 1, glyphs }
}
