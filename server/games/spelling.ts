/*
 * Runs a daily quiz in which the user picks the right one of two spellings. The stored day holds
 * the right answers from the start, so what goes out for it passes through `shown`, which
 * withholds them until a question is answered. Practice questions carry their answers along, as
 * nothing is stored for them.
 */
import { z } from 'zod'
import { draw } from '@/domain/math/draw'
import { seededRandom } from '@/domain/math/seededRandom'
import type { SpellingAnswerResult, SpellingQuizDay, SpellingQuizPractice } from '@/domain/records/wallet/games'
import { Refusal } from '@/server/core/requests/refusal'
import { SPELLINGS } from '@/server/games/tables/spellings'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { dated, found, gameDays, typedWord } from './day'
import { deckOf } from './deck'

/**
 * Seeded with the correct form, the two options come out in the same order whenever the deck is
 * built.
 */
const deck = deckOf(
  () => SPELLINGS.map(([correct, wrong]) => ({ correct, options: draw([correct, wrong], 2, seededRandom(correct)) })),
  3,
)

type Day = { date: string; questions: { id: string; options: string[]; correct: string; chosen?: string }[] }

/**
 * An open question has no `right`, so it adds nothing to the count. With three questions, one
 * right, one wrong and one open, `rightCount` and `grantedMl` are 1 and `completed` is false.
 */
function shown(day: Day): SpellingQuizDay {
  const questions = day.questions.map(({ id, options, correct, chosen }) =>
    chosen === undefined
      ? { id, options, answered: false }
      : { id, options, answered: true, chosen, correct, right: chosen === correct },
  )
  const rightCount = questions.filter(({ right }) => right).length
  const completed = questions.every(({ answered }) => answered)
  return { date: day.date, questions, completed, rightCount, grantedMl: rightCount }
}

const choice = dated.extend({ questionId: z.string(), chosen: typedWord })

export function spellingCalls(service: Service) {
  const { http } = service
  const { spellingQuiz } = ENDPOINTS
  const days = gameDays<Day>(service, 'spelling_quiz', (date, dayNumber) => ({
    date,
    questions: deck.ofDay(dayNumber),
  }))

  http.get(spellingQuiz.today, {}, ({ user }) => shown(days.today(user.id)))

  http.post(
    spellingQuiz.answer,
    { body: choice },
    ({ user, body }): SpellingAnswerResult =>
      days.play(user.id, body.date, (day, pay) => {
        const question = found(day.questions.find(({ id }) => id === body.questionId))
        const { options, correct } = question
        if (!options.includes(body.chosen)) throw new Refusal(400, 'unknown_option', '둘 중 하나를 골라 주세요')
        // The first choice stands and is the one that can be paid. A later one changes nothing,
        // and the reply judges the stored choice.
        if (question.chosen === undefined) {
          question.chosen = body.chosen
          if (body.chosen === correct) pay(correct)
        }
        return { right: question.chosen === correct, correct, state: shown(day) }
      }),
  )

  http.get(spellingQuiz.practice, {}, (): SpellingQuizPractice => ({ questions: deck.forPractice() }))
}
