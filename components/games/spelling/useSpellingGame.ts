/*
 * Takes a spelling question from the pick to the next question. The answer is checked on the
 * device in a practice and sent otherwise; then come the verdict, the reward or the correct
 * spelling, and the leaving of the options, each awaited in turn. `held` keeps the answered
 * question on the screen during all this, and the game goes on with the new state only after it is
 * released.
 */
import { useRef, useState } from 'react'
import { quizRules } from '@/components/games/kit/quizRules'
import { type GameRules, useGame } from '@/components/games/kit/useGame'
import { steadyMs } from '@/device/system/clock'
import { heavyHaptic, warningHaptic } from '@/device/system/haptics'
import { spellingChecked, spellingPracticeDay } from '@/domain/games/practice'
import type { SpellingQuizDay } from '@/domain/records/wallet/games'
import { useAnswerSpelling, useSpellingQuiz } from '@/services/games/dayQueries'
import { spellingQuizService } from '@/services/games/spellingQuiz'
import { OPTIONS_LEAVE_MS } from './SpellingViews'

const VERDICT_MS = 2000
const FOLLOW_UP_MS = 1600
const NUDGE_MS = 1500

const RULES: GameRules<SpellingQuizDay> = {
  ...quizRules('맞는 쪽을 콕!', '문제'),
  stepPct: 14,
  loadPractice: () => spellingQuizService.practice().then(spellingPracticeDay),
  practiceFailure: '연습 문제를 불러오지 못했어요',
}

export function useSpellingGame() {
  const game = useGame(RULES, useSpellingQuiz())
  const { mutateAsync: sendAnswer } = useAnswerSpelling()
  // A question stays on the screen for a while after it is answered.
  const [held, hold] = useState<{ id: string; isLeaving?: boolean }>()
  const nudgedUntil = useRef(0)
  // Without a hold this is the first unanswered question, or undefined when none is left. With one
  // the id decides, since the question on show may already be marked as answered.
  const question = game.day?.questions.find(({ id, answered }) => (held ? id === held.id : !answered))

  const pick = async (chosen: string) => {
    if (!question) return
    const { id } = question
    // Comes before the answer is played: once the day marks this question as answered, the search
    // would otherwise jump to the next one during the verdict.
    hold({ id })
    heavyHaptic()
    game.pill.bounce()
    const result = await game.play(
      async day =>
        game.isPractice
          ? spellingChecked(day, question, chosen)
          : sendAnswer({ date: day.date, questionId: id, chosen }),
      '답을 보내지 못했어요',
    )
    // Without a result there is no verdict to show, and the question stays held on the screen.
    if (!result) return
    if (result.right) game.praise()
    else {
      warningHaptic()
      game.say('😅 아깝다!')
    }
    await game.pause(VERDICT_MS)
    await (result.right ? game.reward(result) : game.pill.flipTo(`올바른 표기는 ${result.correct}`, { haptic: false }))
    await game.pause(FOLLOW_UP_MS)
    // The order matters: the flag starts the leaving animation, the pause lasts as long as it
    // does, and only then is the question let go and the new state taken.
    hold({ id, isLeaving: true })
    await game.pause(OPTIONS_LEAVE_MS)
    hold(undefined)
    game.goOn(result.state)
  }

  const nudge = () => {
    // Presses within 1.5 seconds of the last one that counted are ignored, so the remark is not
    // started over while it shows. The limit starts at 0, so the first press passes.
    if (steadyMs() < nudgedUntil.current) return
    nudgedUntil.current = steadyMs() + NUDGE_MS
    heavyHaptic()
    game.pill.bigBounce()
    game.remark('나 말고 단어를 콕! 👆', NUDGE_MS)
  }
  return { game, question, isLeaving: !!held?.isLeaving, pick, nudge }
}
