/*
 * Runs the consonant quiz, real or practice, on the shared game hook. The current question is the
 * first one not yet done, unless one is held by its id. Submitting holds the question and hands
 * the guess to guessWord, whose onDone lets go of it and so brings up the next.
 */
import { useState } from 'react'
import { guessWord } from '@/components/games/kit/guessWord'
import { quizRules } from '@/components/games/kit/quizRules'
import { type GameRules, useGame } from '@/components/games/kit/useGame'
import { useGameInput } from '@/components/games/kit/useGameInput'
import { chosungChecked, chosungPracticeDay } from '@/domain/games/practice'
import type { ChosungQuizDay } from '@/domain/records/wallet/games'
import { useAnswerChosung, useChosungToday } from '@/services/games/dayQueries'
import { wordGameService } from '@/services/games/wordGame'

const RULES: GameRules<ChosungQuizDay> = {
  ...quizRules('이 초성, 뭘까?', '문제'),
  stepPct: 14,
  loadPractice: () => wordGameService.chosungPractice().then(chosungPracticeDay),
  practiceFailure: '연습 문제를 불러오지 못했어요',
}

export function useChosungQuiz() {
  const game = useGame(RULES, useChosungToday())
  const input = useGameInput()
  const { mutateAsync: sendAnswer } = useAnswerChosung()
  // A question stays on the screen for a while after it is done.
  const [heldId, hold] = useState<string>()
  // With a done, b and c open, b is asked. Held, b stays even after it is done; released, the
  // search finds c. When all are done and none is held, there is no question.
  const question = game.day?.questions.find(({ id, done }) => (heldId ? id === heldId : !done))

  const submit = () => {
    if (!question) return
    const questionId = question.id
    // Has to come before the guess is sent: the answer can mark the question as done, and without
    // the hold the screen would jump to the next one at once.
    hold(questionId)
    guessWord(game, input, {
      length: question.length,
      // Practice checks the answer and works the verdict into the day locally; a real day is sent
      // with its date.
      send: async (day, answer) =>
        game.isPractice
          ? chosungChecked(day, question, await wordGameService.chosungPracticeCheck({ questionId, answer }))
          : sendAnswer({ date: day.date, questionId, answer }),
      praiseMs: 2000,
      rewardMs: 1500,
      onDone: () => hold(undefined),
    })
  }
  return { game, input, question, submit }
}
