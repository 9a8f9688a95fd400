import { afterGuess, NOT_GUESSED, scoreOf } from '@/domain/games/guessing'
import { normalizeTyped } from '@/domain/games/typedText'
import type { GuessProgress, PracticeCheck } from '@/domain/records/wallet/games'
import { Refusal } from '@/server/core/requests/refusal'

/** A word to be guessed, as a day keeps it. */
export type Riddle = { word: string; progress: GuessProgress; misses: string[] }

export const unguessed = <Entry extends { word: string }>(entry: Entry): Entry & Riddle => ({
  ...entry,
  progress: NOT_GUESSED,
  misses: [],
})

/** A word that is done stays as it is, and a guess that is sent again costs no second try. */
export function guess(riddle: Riddle, typed: string, pay: (word: string) => void) {
  const guessed = normalizeTyped(typed)
  if (!guessed) throw new Refusal(400, 'empty_answer', '답을 입력해 주세요')
  if (!riddle.progress.done && !riddle.misses.includes(guessed)) {
    riddle.progress = afterGuess(riddle.progress, guessed === riddle.word, riddle.word)
    if (riddle.progress.right) pay(riddle.word)
    else riddle.misses.push(guessed)
  }
  const { right, done, triesLeft, answer } = riddle.progress
  return { right, done, triesLeft, correct: answer }
}

export function dayScore(riddles: Riddle[]) {
  const score = scoreOf(riddles.map(({ progress }) => progress))
  return { ...score, grantedMl: score.rightCount }
}

export const practiceCheck = ({ word }: { word: string }, typed: string): PracticeCheck => ({
  right: normalizeTyped(typed) === word,
  correct: word,
})
