import { isRecord } from '@/domain/isRecord'
import { clamp } from '@/domain/math/clamp'
import { roundTo } from '@/domain/math/roundTo'
import { isHex6 } from '@/domain/wallet/veluColor'
import { HW_PREFIX, isHandwrittenBody } from '@/formats/handwrittenBody'
import { HW_SHAPE_IDS } from './shapes'

// Handwritten pages as a letter's body. All lengths are in page units, from the page's top left corner.

const HW_VERSION = 1
export const HW_PAGE_W = 1000
const HW_PAGE_RATIO = 1.3
export const HW_MAX_PAGES = 20
export const HW_MAX_STROKES_PER_PAGE = 3000
export const HW_MAX_POINTS_PER_STROKE = 6000
export const HW_MAX_POINTS_TOTAL = 400_000
/** The length that an encoded body should stay within. The app holds it to the limits above instead. */
export const HW_MAX_CHARS = 3_000_000
export const HW_MAX_STICKERS_PER_PAGE = 60
export const HW_MAX_PHOTO_STICKERS_PER_PAGE = 12
export const HW_STICKER_MIN = 40
export const HW_STICKER_MAX = 700
export const HW_STICKER_DEFAULT = 170
export const HW_PHOTO_STICKER_DEFAULT = 320
export const HW_PEN_WIDTHS = [1.4, 3.4, 9] as const
// biome-ignore format: two rows, as in the palette
export const HW_PEN_COLORS = [
  '#1A1D21', '#FF3B30', '#FF9EC4', '#FF9500', '#FFC2A1', '#FFCC00',
  '#30D158', '#A8E6CF', '#0A84FF', '#9AD7FF', '#BF5AF2', '#C9B6FF',
] as const

/** Never changed once it is built: its drawing is kept by its identity. */
export type HandwrittenStroke = {
  /** Colour, as #RRGGBB. */
  c: string
  /** Width of the pen. */
  w: number
  /** Points: x0, y0, x1, y1, … */
  s: number[]
  /** A width for each point, in tenths; it takes the place of `w`. */
  p?: number[]
}

export type HandwrittenSticker = {
  /** The emoji; empty for a photo. */
  e: string
  /** The photo's upload path. */
  u?: string
  /** Its height by its width. */
  ar?: number
  /** The id of the shape that it is cut to. */
  m?: string
  /** Centre. */
  x: number
  y: number
  /** Width. */
  z: number
  /** Degrees, clockwise. */
  a: number
}

export type HandwrittenPage = { strokes: HandwrittenStroke[]; stickers?: HandwrittenSticker[] }
/** `r` is the height of every page by its width. */
export type HandwrittenDoc = { v: typeof HW_VERSION; r: number; pages: HandwrittenPage[] }

/** How far beyond the page's edges a stroke may run, and a sticker's centre may lie. */
const STROKE_OVERHANG = 50
const STICKER_OVERHANG = 100

const DECIMAL = /^\s*([+-]?(\d+(\.\d*)?|\.\d+)(e[+-]?\d+)?\s*)?$/i
const EMOJI = /^[^<>&"'\s]{1,24}$/
const ORIGIN = /^https?:\/\/[^/]*/
const UPLOAD_PATH = /^\/uploads\/(s\/\d+-[\w-]{22}\/)?[A-Za-z0-9][\w.-]*$/
const LONGEST_ADDRESS = 240

type Fields = Record<string, unknown>
const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {})

function numberIn(value: unknown, lowest: number, highest: number, fallback: number) {
  // Objects are never converted: one with a `toString` of its own would throw.
  const isNumeric = typeof value === 'string' ? DECIMAL.test(value) : typeof value !== 'object' || value === null
  const number = isNumeric ? Number(value) : Number.NaN
  return Number.isFinite(number) ? clamp(number, lowest, highest) : fallback
}

const wholeIn = (value: unknown, lowest: number, highest: number, fallback: number) =>
  Math.round(numberIn(value, lowest, highest, fallback)) || 0

function readStroke(value: unknown, height: number): HandwrittenStroke | null {
  const { c, w, s, p } = fieldsOf(value)
  if (!Array.isArray(s) || s.length < 2 || s.length % 2 || s.length > 2 * HW_MAX_POINTS_PER_STROKE) return null
  return {
    c: isHex6(c) ? c : HW_PEN_COLORS[0],
    w: roundTo(numberIn(w, 0.6, 30, HW_PEN_WIDTHS[1]), 1),
    s: s.map((at, i) => wholeIn(at, -STROKE_OVERHANG, (i % 2 ? height : HW_PAGE_W) + STROKE_OVERHANG, 0)),
    ...(Array.isArray(p) && p.length === s.length / 2 && { p: p.map(width => wholeIn(width, 1, 300, 30)) }),
  }
}

/** The nearest place and size that a sticker can have on a page of that height. */
export const stickerPlace = ({ x, y, z }: Fields, height: number, defaultWidth = HW_STICKER_DEFAULT) => ({
  x: wholeIn(x, -STICKER_OVERHANG, HW_PAGE_W + STICKER_OVERHANG, HW_PAGE_W / 2),
  y: wholeIn(y, -STICKER_OVERHANG, height + STICKER_OVERHANG, height / 2),
  z: wholeIn(z, HW_STICKER_MIN, HW_STICKER_MAX, defaultWidth),
})

function readSticker(fields: Fields, height: number): HandwrittenSticker | null {
  const { e, u, ar, m } = fields
  const a = wholeIn(fields.a, -360, 360, 0)
  // Only the path is kept, so that a letter can't have its reader's phone call on another site.
  const path = typeof u === 'string' && u.length <= LONGEST_ADDRESS ? u.replace(ORIGIN, '') : ''
  if (!UPLOAD_PATH.test(path)) {
    return typeof e === 'string' && EMOJI.test(e) ? { e, ...stickerPlace(fields, height), a } : null
  }
  const outline =
    typeof m === 'string' && HW_SHAPE_IDS.has(m) ? { ar: 1, m } : { ar: roundTo(numberIn(ar, 0.2, 5, 1), 3) }
  return { e: '', u: path, ...outline, ...stickerPlace(fields, height, HW_PHOTO_STICKER_DEFAULT), a }
}

function readPage(value: unknown, height: number): HandwrittenPage | null {
  const page = fieldsOf(value)
  if (!Array.isArray(page.strokes) || page.strokes.length > HW_MAX_STROKES_PER_PAGE) return null
  const strokes = page.strokes.map(stroke => readStroke(stroke, height))
  if (!strokes.every(stroke => stroke !== null)) return null

  let photos = 0
  const stickers = (Array.isArray(page.stickers) ? page.stickers : [])
    .slice(0, HW_MAX_STICKERS_PER_PAGE)
    .flatMap(entry => readSticker(fieldsOf(entry), height) ?? [])
    .filter(({ u }) => !u || ++photos <= HW_MAX_PHOTO_STICKERS_PER_PAGE)
  return stickers.length ? { strokes, stickers } : { strokes }
}

export const pointCount = (pages: HandwrittenPage[]) =>
  pages.reduce((total, { strokes }) => strokes.reduce((sum, { s }) => sum + s.length / 2, total), 0)

/** A copy within the format's limits: single values are mended or left out, a damaged structure gives null. */
export function normalizeHandwritten(value: unknown): HandwrittenDoc | null {
  const doc = fieldsOf(value)
  if (doc.v !== HW_VERSION || !Array.isArray(doc.pages)) return null
  if (doc.pages.length < 1 || doc.pages.length > HW_MAX_PAGES) return null
  const ratio = numberIn(doc.r, 0.8, 2, HW_PAGE_RATIO)
  const pages = doc.pages.map(page => readPage(page, HW_PAGE_W * ratio))
  if (!pages.every(page => page !== null) || pointCount(pages) > HW_MAX_POINTS_TOTAL) return null
  return { v: HW_VERSION, r: roundTo(ratio, 3), pages }
}

/** The body of a letter; empty for a document beyond the limits. */
export function encodeHandwritten(doc: HandwrittenDoc): string {
  const normal = normalizeHandwritten(doc)
  return normal ? HW_PREFIX + JSON.stringify(normal) : ''
}

export function decodeHandwritten(body: string): HandwrittenDoc | null {
  if (!isHandwrittenBody(body)) return null
  try {
    return normalizeHandwritten(JSON.parse(body.slice(HW_PREFIX.length)))
  } catch {
    return null
  }
}

export const emptyHandwritten = (r = HW_PAGE_RATIO): HandwrittenDoc => ({ v: HW_VERSION, r, pages: [{ strokes: [] }] })

export const isBlankPage = ({ strokes, stickers }: HandwrittenPage) => !strokes.length && !stickers?.length

export const isBlankHandwritten = (doc: HandwrittenDoc | null) => !doc || doc.pages.every(isBlankPage)

/** Without the empty pages at its end; one always stays. */
export const handwrittenPageCount = (doc: HandwrittenDoc | null) =>
  doc ? Math.max(1, doc.pages.findLastIndex(page => !isBlankPage(page)) + 1) : 0

export const trimHandwritten = (doc: HandwrittenDoc): HandwrittenDoc => ({
  ...doc,
  pages: doc.pages.slice(0, handwrittenPageCount(doc)),
})

export const stickerHeight = ({ u, m, ar, z }: HandwrittenSticker) => (u && !m ? z * (ar || 1) : z)
