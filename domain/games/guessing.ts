// The rules of a word that is guessed. The service keeps to them in today's run, the app in practice.
import type { GuessProgress } from '@/domain/records/wallet/games'

const TRIES = 3

export const NOT_GUESSED: GuessProgress = { tries: 0, triesLeft: TRIES, done: false, right: false }

/** The word after one more guess at it. */
export function afterGuess<Word extends GuessProgress>(word: Word, right: boolean, answer: string): Word {
  const tries = word.tries + (right ? 0 : 1)
  const done = right || tries >= TRIES
  return { ...word, tries, triesLeft: TRIES - tries, done, right, ...(done && { answer }) }
}

/** A first miss gives away the first syllable, a second one the next, unless that is the last. */
export function revealedOf(chosung: string, answer: string, { tries, right }: GuessProgress) {
  if (right) return answer
  const given = Math.min(tries, answer.length >= 3 ? 2 : 1)
  return answer.slice(0, given) + chosung.slice(given)
}

export const scoreOf = (words: GuessProgress[]) => ({
  completed: words.every(({ done }) => done),
  rightCount: words.filter(({ right }) => right).length,
})
