/*
 * Connects the spelling game to the common game screen. The hook runs the game; the phase it
 * reports decides whether a question or the summary is drawn.
 */
import { type GameLook, GameScreen } from '@/components/games/kit/GameScreen'
import { SpellingOptions, SpellingSummary } from '@/components/games/spelling/SpellingViews'
import { useSpellingGame } from '@/components/games/spelling/useSpellingGame'
import { SPELLING_QUIZ_COLOR } from '@/domain/games/chargeContents'

const LOOK: GameLook = {
  color: SPELLING_QUIZ_COLOR,
  title: '소중한 사람에게 쓸 편지,\n바른 말로 남겨 볼까요?',
  description: '오늘의 맞춤법 세 문제\n하나 맞힐 때마다 벨루 1ml가 쌓여요',
  answeredBy: 'tap',
}

/** Three times two spellings, of which one is right. */
export default function SpellingQuizScreen() {
  const { game, question, isLeaving, pick, nudge } = useSpellingGame()
  const { day, phase, isPlaying } = game
  // The key gives each question fresh options, so nothing of the last answer remains. Outside the
  // asking phase there is no pick handler, so a question can't be answered again.
  return (
    <GameScreen game={game} look={LOOK} onNudge={nudge}>
      {isPlaying && question && (
        <SpellingOptions
          key={question.id}
          question={question}
          isLeaving={isLeaving}
          onPick={phase === 'asking' ? pick : undefined}
        />
      )}
      {day && phase === 'summary' && <SpellingSummary questions={day.questions} />}
    </GameScreen>
  )
}
