import { sum } from '@/domain/math/sum'
import { wordsIn } from './bodyLinks'
import { hasEmoji } from './emojiRuns'

/** How wide a line of a title may be, in Hangul syllables. */
export const TITLE_BUDGET = 11

const SPACE = 0.4
const PAUSE = /[,，.!?·、]$/
const PAUSE_BONUS = 8
const OVERFLOW_COST = 50

function charWeight(char: string) {
  if (/[가-힣ㄱ-ㅣ]/.test(char) || hasEmoji(char)) return 1
  return /[A-Za-z0-9]/.test(char) ? 0.55 : 0.4
}

/** Every way to part so many words into two or three lines, as the word that each begins with; early breaks first. */
function* lineStarts(words: number, lines: number) {
  for (let second = 1; second < words; second++) {
    if (lines === 2) yield [0, second]
    else for (let third = second + 1; third < words; third++) yield [0, second, third]
  }
}

function layoutSingleLine(line: string, budget: number, firstBudget: number): string[] {
  const words = wordsIn(line)
  const weights = words.map(word => sum([...word].map(charWeight)))
  const widthOf = (from: number, to = words.length) => sum(weights.slice(from, to)) + SPACE * (to - from - 1)
  const total = widthOf(0)
  if (words.length <= 1 || total <= firstBudget * 1.05) return [line]

  const needsThree = total > firstBudget + budget && words.length > 2
  const capacities = needsThree ? [firstBudget, budget, budget] : [firstBudget, budget]
  const costOf = (starts: number[]) =>
    sum(
      capacities.map((capacity, place) => {
        const start = starts[place] ?? 0
        const width = widthOf(start, starts[place + 1])
        const unevenness = (width - (total * capacity) / sum(capacities)) ** 2
        const followsPause = PAUSE.test(words[start - 1] ?? '')
        return unevenness - (followsPause ? PAUSE_BONUS : 0) + (width > 1.12 * capacity ? OVERFLOW_COST : 0)
      }),
    )

  let best = { starts: [0], cost: Number.POSITIVE_INFINITY }
  for (const starts of lineStarts(words.length, capacities.length)) {
    const cost = costOf(starts)
    // Of equally good breaks the earliest wins, however their sums were rounded.
    if (cost < best.cost - 1e-9) best = { starts, cost }
  }
  return best.starts.map((start, place) => words.slice(start, best.starts[place + 1]).join(' '))
}

/**
 * Breaks a title between words into lines of about the same width, at most three for each written line.
 * Left to itself the platform fills each line, and strands a word on the last.
 */
export const layoutTitle = (title: string | null | undefined, budget = TITLE_BUDGET, firstBudget = budget): string[] =>
  (title ?? '')
    .trim()
    .split('\n')
    .flatMap((line, place) => layoutSingleLine(line.trim(), budget, place === 0 ? firstBudget : budget))
