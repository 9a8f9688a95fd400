/*
 * The hook holds the round, the current question and the typed answer, while the shared game
 * screen provides the frame. The panel shows the question or the closing summary, and the input
 * bar is there only during play.
 */
import { ChosungAsked, ChosungSummary } from '@/components/games/chosung/ChosungPanels'
import { useChosungQuiz } from '@/components/games/chosung/useChosungQuiz'
import { GameInputBar } from '@/components/games/kit/GameInputBar'
import { type GameLook, GameScreen } from '@/components/games/kit/GameScreen'
import { CHOSUNG_QUIZ_COLOR } from '@/domain/games/chargeContents'

const LOOK: GameLook = {
  color: CHOSUNG_QUIZ_COLOR,
  title: '초성만 보고\n맞혀 볼까요?',
  description: '오늘의 초성 세 문제\n하나 맞힐 때마다 벨루 1ml가 쌓여요',
  answeredBy: 'sending',
}

/** Three words to be guessed from their initial consonants. */
export default function ChosungQuizScreen() {
  const { game, input, question, submit } = useChosungQuiz()
  const { day, phase, isPlaying } = game
  const panel = (ink: string) => {
    if (day && phase === 'summary') return <ChosungSummary questions={day.questions} ink={ink} />
    return isPlaying && question && <ChosungAsked key={question.id} question={question} ink={ink} />
  }
  // The bar stays mounted throughout play and merely stops being editable outside the asking
  // phase, so the field isn't rebuilt between questions.
  return (
    <GameScreen game={game} look={LOOK} panel={panel}>
      {isPlaying && (
        <GameInputBar input={input} placeholder="정답을 입력" editable={phase === 'asking'} onSubmit={submit} />
      )}
    </GameScreen>
  )
}
