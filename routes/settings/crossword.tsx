/*
 * The hook supplies the words, the selected word and the input, and the screen lays them out as a
 * board with an input bar, followed by a summary. Text typed in the bar is passed to the board
 * too, and pressing a cell goes back to the hook.
 */
import { CrosswordBoard, CrosswordSummary } from '@/components/games/crossword/CrosswordBoard'
import { useCrossword } from '@/components/games/crossword/useCrossword'
import { GameInputBar } from '@/components/games/kit/GameInputBar'
import { type GameLook, GameScreen } from '@/components/games/kit/GameScreen'
import { CROSSWORD_COLOR } from '@/domain/games/chargeContents'

const LOOK: GameLook = {
  color: CROSSWORD_COLOR,
  title: '낱말 퍼즐을\n풀어 볼까요?',
  description: '오늘의 낱말 퍼즐 한 판\n낱말 하나 맞힐 때마다 벨루 1ml가 쌓여요',
  answeredBy: 'sending',
}

/** A small puzzle whose words are typed whole. */
export default function CrosswordScreen() {
  const { game, input, words, word, pressCell, submit } = useCrossword()
  // Board and bar also need a selected word, so nothing is drawn during play until there is one.
  return (
    <GameScreen game={game} look={LOOK}>
      {game.isPlaying && word && (
        <>
          <CrosswordBoard words={words} selected={word} typed={input.typed} onCellPress={pressCell} />
          <GameInputBar input={input} placeholder="낱말을 통째로 입력" keepFocus onSubmit={submit} />
        </>
      )}
      {game.phase === 'summary' && <CrosswordSummary words={words} />}
    </GameScreen>
  )
}
