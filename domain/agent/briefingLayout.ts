import { emojiSpans } from '@/domain/letters/text/emojiRuns'
import { clamp } from '@/domain/math/clamp'
import type { AgentCard, AgentMark } from '@/domain/records/letters/agent'

const LINKS_AT_A_SPOT = 3
const NBSP = '\u00A0'

/**
 * A stretch of what is laid out, from `start`: words of the message, which begin at `at` in its text, or a part of the
 * room that is kept for a link: before it, between two, for its label, and for the icon after the last.
 */
export type Piece = { text: string; start: number } & (
  | { kind: 'words'; at: number }
  | { kind: 'space' | 'padL' | 'sep' | 'label' | 'padR' }
)

/** `at` counts in the message's text; `end`, where the label ends, in what is laid out. */
type Link = { card: AgentCard; at: number; end: number }

/** `from` and `to` count in what is laid out. It is swept in once the text has been typed up to `dueAt`. */
type Mark = AgentMark & { from: number; to: number; dueAt: number }

export type Span = { start: number; end: number }

export type BriefingLayout = ReturnType<typeof briefingLayout>

function placeOf({ at, paragraph }: AgentCard, paraEnds: number[], length: number) {
  if (at !== undefined && Number.isInteger(at)) return clamp(at, 0, length)
  return paraEnds[paragraph ?? -1] ?? length
}

const soundMarks = (marks: AgentMark[], length: number) =>
  marks
    .filter(
      ({ s, e, action }) => action && Number.isInteger(s) && Number.isInteger(e) && s >= 0 && s < e && e <= length,
    )
    .sort((a, b) => a.s - b.s)
    .filter(({ s }, place, sorted) => s >= (sorted[place - 1]?.e ?? 0))

/** A message with room kept in it for its links. Those that find none are the `rest`. */
export function briefingLayout(text: string, cards: AgentCard[], givenMarks: AgentMark[]) {
  const paraEnds = [...[...text.matchAll(/\n{2,}/g)].map(({ index }) => index), text.length]
  const placed = cards.map(card => ({ card, at: placeOf(card, paraEnds, text.length) })).sort((a, b) => a.at - b.at)
  const inline = placed.filter(({ at }, place) => placed[place - LINKS_AT_A_SPOT]?.at !== at)

  const pieces: Piece[] = []
  let fullStr = ''
  const addWords = (at: number, end?: number) => {
    pieces.push({ kind: 'words', at, text: text.slice(at, end), start: fullStr.length })
    fullStr += text.slice(at, end)
  }
  const addRoom = (kind: Exclude<Piece['kind'], 'words'>, room: string) => {
    pieces.push({ kind, text: room, start: fullStr.length })
    fullStr += room
  }
  const links = inline.map(({ card, at }, place): Link => {
    const before = inline[place - 1]?.at
    if (before === at) addRoom('sep', ' ')
    else {
      addWords(before ?? 0, at)
      addRoom('space', ' ')
      addRoom('padL', NBSP)
    }
    addRoom('label', card.label.replace(/\s+/g, NBSP))
    const end = fullStr.length
    if (inline[place + 1]?.at !== at) addRoom('padR', NBSP)
    return { card, at, end }
  })
  addWords(links.at(-1)?.at ?? 0)

  /** Where an offset of the text lies in what is laid out: behind the links that stand at it, or before them. */
  const fullOf = (offset: number, beforeLinks = false) => {
    const words = pieces.filter(piece => piece.kind === 'words')
    const piece = words.findLast(({ at }) => (beforeLinks ? at < offset : at <= offset))
    return piece ? piece.start + offset - piece.at : offset
  }
  const marks = soundMarks(givenMarks, text.length).map(
    (mark): Mark => ({
      ...mark,
      from: fullOf(mark.s),
      to: fullOf(mark.e, true),
      dueAt: paraEnds.find(end => end > mark.s) ?? text.length,
    }),
  )
  const rest = placed.filter(each => !inline.includes(each)).map(({ card }) => card)
  return { text, paraEnds, pieces, fullStr, fullOf, links, marks, rest }
}

/** What is laid out from the start of a line up to an offset. Spaces at its end would not be measured, so they are fixed. */
export function piecesBetween(pieces: Piece[], { start, end }: Span): Piece[] {
  const within = pieces
    .map(piece => ({
      ...piece,
      text: piece.text.slice(Math.max(0, start - piece.start), Math.max(0, end - piece.start)),
    }))
    .filter(({ text }) => text)
  const last = within.at(-1)
  if (last) last.text = last.text.replace(/[ \t\n]+$/, spaces => NBSP.repeat(spaces.length))
  return within
}

/** A text in which each emoji is one sign, the same as the space that stands in for it while it is hidden. */
function comparable(text: string) {
  const spans = emojiSpans(text)
  const offsets = [...Array(text.length + 1).keys()].filter(i => !spans.some(([start, end]) => i > start && i < end))
  const signAt = (i: number) => (text[i] === '\u3000' || spans.some(([start]) => start === i) ? '\uFFFC' : text[i])
  return { signs: offsets.map(signAt).join('').replaceAll(NBSP, ' '), offsets }
}

/** Each line with the stretch of `fullStr` that it shows; none when the lines are not those of this text. */
export function computeSpans<Line extends { text: string }>(lines: Line[], fullStr: string): (Line & Span)[] {
  const { signs, offsets } = comparable(fullStr)
  const spans: (Line & Span)[] = []
  let reached = 0
  for (const line of lines) {
    const shown = comparable(line.text).signs.trimEnd()
    const found = signs.indexOf(shown, reached)
    if (found < 0) return []
    reached = found + shown.length
    spans.push({ ...line, start: offsets[found] ?? 0, end: offsets[reached] ?? 0 })
  }
  return spans
}
