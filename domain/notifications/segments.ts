import type { Highlight } from './item'

type Segment = { text: string; highlight?: Highlight }

/** Cuts a line at the first occurrence of each highlight. Of two that overlap, the earlier one counts. */
export function segmentsOf(line: string, highlights: readonly Highlight[]): Segment[] {
  const found = highlights.map(highlight => ({ highlight, start: line.indexOf(highlight.text) }))
  const segments: Segment[] = []
  let end = 0
  for (const { highlight, start } of found.sort((a, b) => a.start - b.start)) {
    if (start < end) continue
    segments.push({ text: line.slice(end, start) }, { text: highlight.text, highlight })
    end = start + highlight.text.length
  }
  return [...segments, { text: line.slice(end) }].filter(({ text }) => text)
}
