import { type GameLook, GameScreen } from '@/components/games/kit/GameScreen'
import { Rainfall } from '@/components/games/rain/Rainfall'
import { RainSummary } from '@/components/games/rain/RainViews'
import { useWordRain } from '@/components/games/rain/useWordRain'
import { WORD_RAIN_COLOR } from '@/domain/games/chargeContents'

const LOOK: GameLook = {
  color: WORD_RAIN_COLOR,
  title: '떨어지는 말을\n받아 적어요',
  description: '열 개의 말이 내려와요\n하나 막을 때마다 벨루 1ml가 쌓여요',
  answeredBy: 'typing',
}

/** Words fall one after another, and each is stopped by typing it. */
export default function WordRainScreen() {
  const { game, words, results, record } = useWordRain()
  const cheer = game.isPractice ? '잘 막았어요!' : '벨루 1ml가 차올랐어요'
  return (
    <GameScreen game={game} look={LOOK}>
      {game.isPlaying && <Rainfall words={words} results={results} cheer={cheer} onResult={record} />}
      {game.phase === 'summary' && <RainSummary words={words} results={results} />}
    </GameScreen>
  )
}
