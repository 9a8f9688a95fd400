import type { EmojiMark } from '@/domain/records/letters/aiWriting'
import { hasEmoji } from './emojiRuns'

/** A sentence of a text, without the white space around it. */
type Unit = { text: string; start: number; end: number }

/** What one inserted emoji takes to be taken out again. */
export type InsertedToken = { ins: string; restore: string }

/** Puts `ins` in the place of `restore`. At one index, a higher order ends up further in front. */
type Patch = InsertedToken & { index: number; order: 0 | 1 | 2 }

export const splitUnits = (text: string): Unit[] =>
  [...text.matchAll(/[^\n.!?…~]+[.!?…~]*|[.!?…~]+/g)].flatMap(({ 0: run, index }) => {
    const sentence = run.trim()
    const start = index + run.length - run.trimStart().length
    return sentence ? { text: sentence, start, end: start + sentence.length } : []
  })

const wordsOf = (unit: Unit): Unit[] =>
  [...unit.text.matchAll(/\S+/g)].map(({ 0: text, index }) => {
    const start = unit.start + index
    return { text, start, end: start + text.length }
  })

const endingNearest = (words: Unit[], position: number): Unit | undefined =>
  [...words].sort((a, b) => Math.abs(a.end - position) - Math.abs(b.end - position))[0]

/** The word within a sentence that takes the emoji, if one is free. The last word never does. */
function wordFor({ word }: EmojiMark, place: 'mid' | 'inline', unit: Unit, taken: ReadonlySet<number>) {
  const words = wordsOf(unit).slice(0, -1)
  const free = words.filter(({ end }) => !taken.has(end))
  const named = word && free.find(({ text }) => text.replace(/[.,!?…~，]+$/, '').includes(word))
  if (named) return named
  if (place === 'inline') return endingNearest(free, unit.start + 0.28 * unit.text.length)
  const pause =
    words.find(({ text }) => /[,，]$/.test(text)) ?? endingNearest(words, unit.start + 0.5 * unit.text.length)
  return pause && free.includes(pause) ? pause : undefined
}

/** Whether a word reads as a noun with its particle, which an emoji may part. */
const endsInParticle = (word: string) => word.length >= 3 && /[^하있없되받는인][은는이가을를도]$/.test(word)

function lineOfItsOwn(text: string, index: number, emoji: string): Patch {
  const next = text[index]
  if (next === undefined) return { index, ins: `\n\n${emoji}`, restore: '', order: 0 }
  if (next === '\n') return { index, ins: `\n\n${emoji}\n`, restore: '', order: 0 }
  const blanks = /^[ \t]*/.exec(text.slice(index))?.[0] ?? ''
  return { index, ins: `\n\n${emoji}\n\n`, restore: blanks, order: 0 }
}

function patchFor(text: string, unit: Unit, mark: EmojiMark, place: EmojiMark['place'], taken: Set<number>): Patch {
  const { emoji } = mark
  if (place === 'start') return { index: unit.start, ins: `${emoji} `, restore: '', order: 2 }
  if (place === 'line') return lineOfItsOwn(text, unit.end, emoji)
  const word = place === 'mid' || place === 'inline' ? wordFor(mark, place, unit, taken) : undefined
  if (!word) return { index: unit.end, ins: ` ${emoji}`, restore: '', order: 1 }
  taken.add(word.end)
  if (place === 'mid') return { index: word.end, ins: ` ${emoji}`, restore: '', order: 2 }
  return { index: word.end - (endsInParticle(word.text) ? 1 : 0), ins: emoji, restore: '', order: 2 }
}

const codePoints = (text: string) => [...text].length

/** A dot within an address or a number ends no sentence. */
const isWithinWord = (text: string, index: number) =>
  index > 0 && /^[.!?…~][A-Za-z0-9]$/.test(text.slice(index - 1, index + 1))

type Limits = {
  /** No emoji gets a line of its own. */
  noNewline?: boolean
  /** In code points. */
  maxLen?: number
}

/** Puts emojis into a text, at most one for each place of a sentence, and none where the sentence has its own. */
export function applyMarks(
  text: string,
  units: Unit[],
  marks: EmojiMark[],
  { noNewline = false, maxLen = Number.POSITIVE_INFINITY }: Limits = {},
) {
  const seen = new Set<string>()
  const takenWordEnds = new Set<number>()
  const patches: Patch[] = []
  const emojis: string[] = []
  let length = codePoints(text)
  for (const mark of marks) {
    const place = noNewline && mark.place === 'line' ? 'mid' : (mark.place ?? 'end')
    const unit = units[mark.unit]
    const key = `${mark.unit} ${place}`
    if (!unit || hasEmoji(unit.text) || seen.has(key)) continue
    seen.add(key)
    const patch = patchFor(text, unit, mark, place, takenWordEnds)
    const growth = codePoints(patch.ins) - patch.restore.length
    if (length + growth > maxLen || isWithinWord(text, patch.index)) continue
    length += growth
    patches.push(patch)
    emojis.push(mark.emoji)
  }

  // From the back, so that the places before stay where they are.
  patches.sort((a, b) => b.index - a.index || a.order - b.order)
  let marked = text
  for (const { index, ins, restore } of patches)
    marked = marked.slice(0, index) + ins + marked.slice(index + restore.length)
  return { text: marked, tokens: patches.map(({ ins, restore }): InsertedToken => ({ ins, restore })), emojis }
}

/** Takes the inserted emojis out of a text that may have been edited since. */
export const removeInserted = (text: string, tokens: InsertedToken[]) =>
  tokens.reduce((rest, { ins, restore }) => rest.replace(ins, () => restore), text)
