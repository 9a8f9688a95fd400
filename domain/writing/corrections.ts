import type { SpellCorrection } from '@/domain/records/letters/aiWriting'

/** A stretch of a text. */
export type Span = { start: number; end: number }

function firstFreePlace(text: string, word: string, taken: readonly Span[]): Span | undefined {
  for (let start = text.indexOf(word); start >= 0; start = text.indexOf(word, start + 1)) {
    const end = start + word.length
    if (taken.every(other => other.end <= start || end <= other.start)) return { start, end }
  }
}

/** Makes each correction at the first place that no earlier one has taken; gives where they stand in the new text. */
export function applyCorrections(text: string, corrections: readonly SpellCorrection[]) {
  const found: (Span & { to: string })[] = []
  for (const { from, to } of corrections) {
    const place = from && from !== to && firstFreePlace(text, from, found)
    if (place) found.push({ ...place, to })
  }

  const places: Span[] = []
  let corrected = ''
  let readTo = 0
  for (const { start, end, to } of found.sort((a, b) => a.start - b.start)) {
    corrected += text.slice(readTo, start)
    places.push({ start: corrected.length, end: corrected.length + to.length })
    corrected += to
    readTo = end
  }
  return { text: corrected + text.slice(readTo), places }
}
