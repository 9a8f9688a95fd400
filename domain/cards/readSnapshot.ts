import { isRecord } from '@/domain/isRecord'
import { clamp } from '@/domain/math/clamp'
import { isHex6 } from '@/domain/wallet/veluColor'
import { SIG_MAX_POINTS, SIG_MAX_STROKES, type Signature } from '@/formats/signature'

/** No balance comes near it, and every digit more would be one more wheel to roll. */
const LARGEST_FIGURE = 999_999_999
const LONGEST_TEXT = 100

const isNumber = (value: unknown): value is number => Number.isFinite(value)
const isStroke = (value: unknown): value is number[] =>
  Array.isArray(value) && value.length >= 2 && value.length % 2 === 0 && value.every(isNumber)

const figureOf = (value: unknown) => (isNumber(value) ? clamp(value, 0, LARGEST_FIGURE) : 0)
const textOf = (value: unknown) => (typeof value === 'string' ? value : '')
const seriesOf = (value: unknown, length: number) =>
  Array.from({ length }, (_, place) => figureOf(Array.isArray(value) ? value[place] : 0))

function signatureOf(value: unknown): Signature | null {
  if (!isRecord(value)) return null
  const { w, h, strokes } = value
  if (!isNumber(w) || !isNumber(h) || w <= 0 || h <= 0) return null
  if (!Array.isArray(strokes) || strokes.length === 0 || !strokes.every(isStroke)) return null
  return strokes.length <= SIG_MAX_STROKES && strokes.flat().length <= 2 * SIG_MAX_POINTS ? { w, h, strokes } : null
}

/** A snapshot as it can be drawn. The service stores it unread, so its sender may have put anything into it. */
export function readSnapshot(live: unknown) {
  if (!isRecord(live)) return null
  return {
    velu: isHex6(live.velu) ? live.velu : undefined,
    ml: Math.floor(figureOf(live.ml)),
    earned: seriesOf(live.earned, 7),
    spent: seriesOf(live.spent, 7),
    days: seriesOf(live.days, 7),
    weekdays: seriesOf(live.weekdays, 7),
    hours: seriesOf(live.hours, 24),
    sig: signatureOf(live.sig),
    url: textOf(live.url),
    type: textOf(live.type).slice(0, LONGEST_TEXT),
    line: textOf(live.line).slice(0, LONGEST_TEXT),
    avatar: textOf(live.avatar),
  }
}
