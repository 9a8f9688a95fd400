import type { BriefingLayout } from './briefingLayout'

const STEP = 2
const PAUSE_MS = { first: 250, letter: 30, sentence: 140, line: 380, link: 520, mark: 300, afterMarks: 260 }

/** How many characters, links and marks are shown, and how long it is until the next step. */
type Typing = { typed: number; links: number; marks: number; pauseMs: number }

export const UNTYPED: Typing = { typed: 0, links: 0, marks: 0, pauseMs: PAUSE_MS.first }

/** Half of a pair, before a variation selector, or on either side of a joiner. */
const WITHIN_EMOJI = /^[\uD800-\uDBFF][\uDC00-\uDFFF]$|\uFE0F$|\u200D/

function safeEnd(text: string, wanted: number) {
  let end = wanted
  while (end < text.length && WITHIN_EMOJI.test(text.slice(end - 1, end + 1))) end++
  return end
}

const pauseAfter = (letter: string) => {
  if (letter === '\n') return PAUSE_MS.line
  return '.?!…'.includes(letter) ? PAUSE_MS.sentence : PAUSE_MS.letter
}

/** A link that has been reached, else a mark of a finished paragraph, else more letters; null when all is shown. */
export function nextStep({ text, links, marks, paraEnds }: BriefingLayout, now: Typing): Typing | null {
  const linkAt = links[now.links]?.at ?? Infinity
  if (linkAt <= now.typed) return { ...now, links: now.links + 1, pauseMs: PAUSE_MS.link }

  const isDue = (place: number) => (marks[place]?.dueAt ?? Infinity) <= now.typed
  if (isDue(now.marks)) {
    return { ...now, marks: now.marks + 1, pauseMs: PAUSE_MS.mark + (isDue(now.marks + 1) ? 0 : PAUSE_MS.afterMarks) }
  }

  const paraEnd = paraEnds.find(end => end > now.typed)
  if (paraEnd === undefined) return null
  const typed = safeEnd(text, Math.min(linkAt, paraEnd, now.typed + STEP))
  return { ...now, typed, pauseMs: pauseAfter(text.charAt(typed - 1)) }
}
