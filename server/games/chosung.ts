/*
 * Serves a daily quiz of three words, guessed from their initial consonants and hints. The kept
 * day holds the words in full, and `clueOf` and `shown` pick what the client gets of them. An
 * answer changes the kept question through `guess` first, and `shown` then reads the result.
 */
import { z } from 'zod'
import { revealedOf } from '@/domain/games/guessing'
import type { ChosungAnswerResult, ChosungClue, ChosungPractice, ChosungQuizDay } from '@/domain/records/wallet/games'
import { CHOSUNG_WORDS } from '@/server/games/tables/chosungWords'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { dated, found, gameDays, typedWord } from './day'
import { deckOf } from './deck'
import { dayScore, guess, practiceCheck, type Riddle, unguessed } from './guesses'
import { chosungOf } from './hangul'

const deck = deckOf(() => CHOSUNG_WORDS.map(([word, hint, hintText]) => ({ word, hint, hintText })), 3)

type Question = Riddle & { id: string; hint: string; hintText: string }
type Day = { date: string; questions: Question[] }

/**
 * Gives the word's length but not the word. `revealed` depends on the progress: after one miss it
 * shows the first syllable.
 */
function clueOf({ id, word, hint, hintText, progress }: Question): ChosungClue {
  const chosung = chosungOf(word)
  return { id, chosung, length: word.length, hint, hintText, revealed: revealedOf(chosung, word, progress) }
}

/**
 * Takes `progress` but leaves out `word` and `misses`, so the solution is sent only once the
 * progress carries it.
 */
const shown = ({ date, questions }: Day): ChosungQuizDay => ({
  date,
  questions: questions.map(question => ({ ...clueOf(question), ...question.progress })),
  ...dayScore(questions),
})

const answer = z.object({ questionId: z.string(), answer: typedWord })

export function chosungCalls(service: Service) {
  const { http } = service
  const { chosung } = ENDPOINTS
  const days = gameDays<Day>(service, 'chosung_quiz', (date, dayNumber) => ({
    date,
    questions: deck.ofDay(dayNumber).map(unguessed),
  }))

  http.get(chosung.today, {}, ({ user }) => shown(days.today(user.id)))

  http.post(
    chosung.answer,
    { body: dated.extend(answer.shape) },
    ({ user, body }): ChosungAnswerResult =>
      days.play(user.id, body.date, (day, pay) => {
        // Looks among the day's own questions, so the id of a practice question ends in a 404.
        const outcome = guess(found(day.questions.find(({ id }) => id === body.questionId)), body.answer, pay)
        return { ...outcome, state: shown(day) }
      }),
  )

  // `clueOf` needs a progress, and a fresh one reveals nothing beyond the consonants.
  http.get(chosung.practice, {}, (): ChosungPractice => ({ questions: deck.forPractice().map(unguessed).map(clueOf) }))

  http.post(chosung.practiceCheck, { body: answer }, ({ body }) =>
    practiceCheck(found(deck.inPractice(body.questionId)), body.answer),
  )
}
