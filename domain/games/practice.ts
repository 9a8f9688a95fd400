// The service keeps nothing of a practice: the app makes up a day's record for it, and the answers to its moves.
import type {
  ChosungPractice,
  ChosungQuestion,
  ChosungQuizDay,
  CrosswordDay,
  CrosswordPractice,
  CrosswordWord,
  GuessProgress,
  PracticeCheck,
  SpellingQuestion,
  SpellingQuizDay,
  SpellingQuizPractice,
} from '@/domain/records/wallet/games'
import { afterGuess, NOT_GUESSED, revealedOf, scoreOf } from './guessing'

const UNPLAYED = { date: '', completed: false, rightCount: 0, grantedMl: 0 }
export const NOTHING_GRANTED = { grantedMl: 0, veluTotal: 0 }

/**
 * The blank progress is spread last, so it wins over any of the same fields in the clue.
 */
const unguessed = <Clue>(clue: Clue) => ({ ...clue, ...NOT_GUESSED })
/**
 * `afterGuess` adds `answer` only when a word is done, so `correct` stays undefined while tries
 * are left.
 */
const outcomeOf = ({ right, done, triesLeft, answer }: GuessProgress) => ({
  right,
  done,
  triesLeft,
  correct: answer,
  ...NOTHING_GRANTED,
})

export const chosungPracticeDay = ({ questions }: ChosungPractice): ChosungQuizDay => ({
  ...UNPLAYED,
  questions: questions.map(unguessed),
})

export function chosungChecked(day: ChosungQuizDay, asked: ChosungQuestion, { right, correct }: PracticeCheck) {
  const guessed = afterGuess(asked, right, correct)
  // Worked out from `guessed`, not `asked`, so that the miss just made counts: for 사과 the first
  // one turns ㅅㄱ into 사ㄱ.
  const shown = { ...guessed, revealed: revealedOf(asked.chosung, correct, guessed) }
  const questions = day.questions.map(question => (question.id === asked.id ? shown : question))
  // The score is counted over the new questions and spread after `day`, or the old totals would
  // stay.
  return { ...outcomeOf(guessed), state: { ...day, questions, ...scoreOf(questions) } }
}

export const crosswordPracticeDay = ({ words, ...puzzle }: CrosswordPractice): CrosswordDay => ({
  ...UNPLAYED,
  ...puzzle,
  words: words.map(unguessed),
})

/**
 * Words are told apart by `index` here, and nothing is revealed between misses.
 */
export function crosswordChecked(day: CrosswordDay, asked: CrosswordWord, { right, correct }: PracticeCheck) {
  const guessed = afterGuess(asked, right, correct)
  const words = day.words.map(word => (word.index === asked.index ? guessed : word))
  return { ...outcomeOf(guessed), state: { ...day, words, ...scoreOf(words) } }
}

/** Unlike today's questions, these know their right spelling before they are answered. */
export const spellingPracticeDay = ({ questions }: SpellingQuizPractice): SpellingQuizDay => ({
  ...UNPLAYED,
  questions: questions.map(question => ({ ...question, answered: false })),
})

/**
 * One choice settles a question, with no further tries. The question must not have been answered
 * before: its result is added to the day's `rightCount`, not counted anew, so 2 and a right choice
 * make 3.
 */
export function spellingChecked(day: SpellingQuizDay, asked: SpellingQuestion, chosen: string) {
  const { correct = '' } = asked
  const right = chosen === correct
  const questions = day.questions.map(question =>
    question.id === asked.id ? { ...asked, answered: true, chosen, right } : question,
  )
  const completed = questions.every(({ answered }) => answered)
  return {
    right,
    correct,
    ...NOTHING_GRANTED,
    state: { ...day, questions, completed, rightCount: day.rightCount + Number(right) },
  }
}
