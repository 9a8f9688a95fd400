import { wordsIn } from '@/domain/letters/text/bodyLinks'
import { charactersOf } from '@/domain/letters/text/emojiRuns'
import { fnv1a, mulberry32, type Random } from '@/domain/math/seededRandom'
import type { Point } from '@/formats/flatPoints'
import type { GlyphSet } from '@/formats/glyphSet'
import { roundedStrokePath } from '@/formats/signaturePaths'
import { handOf, type Written } from './hand'

/** In cells. */
const WORD_SPACE = 0.36
/** Between the seeds of two neighbouring characters. */
const SEED_STEP = 7919

type Segment = { type: 'plain' | 'hw'; text: string; line: number }

/** Takes out the lines that hold a web address: they stay in type, to be read and pressed. */
export function splitForHandwriting(text: string | null | undefined): Segment[] {
  const segments: Segment[] = []
  for (const [line, content] of (text ?? '').split('\n').entries()) {
    const type = /(^|\s)(https?:\/\/|www\.)\S/i.test(content) ? 'plain' : 'hw'
    const last = segments.at(-1)
    if (type === 'hw' && last?.type === 'hw') last.text += `\n${content}`
    else segments.push({ type, text: content, line })
  }
  return segments
}

type InLine = { character: string; x: number; strokes: Written['strokes'] }

/** Breaks between words, and within one only when it is longer than a line. */
function wrapped(paragraph: string, set: GlyphSet, fontSize: number, width: number) {
  const write = handOf(set)
  let line: InLine[] = []
  const lines = [line]
  let x = 0
  const makeRoom = (cells: number) => {
    if (x === 0 || x + cells * fontSize <= width) return
    line = []
    lines.push(line)
    x = 0
  }
  for (const word of wordsIn(paragraph).map(charactersOf)) {
    makeRoom(word.reduce((cells, character) => cells + write(character).advance, 0))
    for (const character of word) {
      const { advance, strokes } = write(character)
      makeRoom(advance)
      line.push({ character, x, strokes })
      x += advance * fontSize
    }
    x += WORD_SPACE * fontSize
  }
  return lines
}

/** The path of a character, a little raised, turned, shrunk and shifted: no two look stamped. */
function placed(strokes: Point[][], left: number, top: number, size: number, random: Random) {
  const swing = (reach: number) => (random() - 0.5) * reach
  const [raise, turn, scale, shiftX, shiftY] = [
    swing(0.04),
    swing(0.09),
    0.9 + 0.08 * random(),
    swing(0.05),
    swing(0.05),
  ]
  const [cos, sin] = [Math.cos(turn) * scale * size, Math.sin(turn) * scale * size]
  const [middleX, middleY] = [left + (0.5 + shiftX) * size, top + (0.5 + raise + shiftY) * size]
  const place = ({ x, y }: Point) => ({
    x: middleX + (x - 0.5) * cos - (y - 0.5) * sin,
    y: middleY + (x - 0.5) * sin + (y - 0.5) * cos,
  })
  return strokes.map(stroke => roundedStrokePath(stroke.map(place))).join('')
}

/** Its top, the path of its strokes, and the characters that are set in type, each on its baseline. */
type HandLine = { y: number; d: string; texts: { x: number; y: number; s: string }[] }

type Options = { fontSize?: number; width?: number; lineHeight?: number; seed?: string }

/** A text in the hand of a glyph set. The same text and seed always come out the same. */
export function layoutHandwriting(
  text: string,
  set: GlyphSet,
  { fontSize = 22, width = 300, lineHeight = 34, seed = '' }: Options = {},
) {
  const hash = fnv1a(`${seed}|${text}`)
  const lines: HandLine[] = []
  let count = 0
  // A Mac parts Hangul into its letters; a hand has written whole syllables.
  for (const characters of text
    .normalize('NFC')
    .split('\n')
    .flatMap(paragraph => wrapped(paragraph, set, fontSize, width))) {
    const line: HandLine = { y: lines.length * lineHeight, d: '', texts: [] }
    const top = line.y + (lineHeight - fontSize) / 2
    for (const { character, x, strokes } of characters) {
      if (strokes) line.d += placed(strokes, x, top, fontSize, mulberry32(hash + SEED_STEP * count))
      else line.texts.push({ x, y: top + 0.82 * fontSize, s: character })
      count++
    }
    lines.push(line)
  }
  const height = lines.length * lineHeight
  return { width, height, lines, pen: Math.max(1.1, 0.07 * fontSize), fallbackSize: 0.86 * fontSize }
}
