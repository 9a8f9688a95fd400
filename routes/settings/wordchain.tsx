import { ChainHeader, ChainLine, QuitChip, SummaryChain } from '@/components/games/chain/ChainViews'
import { useWordChain } from '@/components/games/chain/useWordChain'
import { GameInputBar } from '@/components/games/kit/GameInputBar'
import { type GameLook, GameScreen } from '@/components/games/kit/GameScreen'
import { WORD_CHAIN_COLOR } from '@/domain/games/chargeContents'

const LOOK: GameLook = {
  color: WORD_CHAIN_COLOR,
  title: '끝말잇기\n누가 이길까?',
  description: '누군가 못 이을 때까지 계속해요\n이을 때마다 벨루 1ml가 쌓여요(최대 3ml)',
  answeredBy: 'sending',
}

/** The user and the app take turns, each word beginning with the last syllable of the one before. */
export default function WordChainScreen() {
  const { game, input, submit, askToQuit } = useWordChain()
  const { day, phase, isPlaying } = game
  return (
    <GameScreen game={game} look={LOOK} panel={ink => day && isPlaying && <ChainHeader chain={day} ink={ink} />}>
      {phase === 'asking' && <QuitChip onPress={askToQuit} />}
      {day && isPlaying && (
        <>
          <ChainLine words={day.words} />
          <GameInputBar input={input} placeholder="단어를 입력" editable={phase === 'asking'} onSubmit={submit} />
        </>
      )}
      {day && phase === 'summary' && <SummaryChain words={day.words} />}
    </GameScreen>
  )
}
