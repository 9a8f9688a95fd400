/*
 * Runs a day of the word chain, real or practice, on top of the shared game hook. A submitted word
 * goes either to the day's mutation or to the practice check, and both come back as a result with
 * the new state. Comparing its links with those from before decides between praise and refusal;
 * after the pauses the field is emptied and the game goes on with the new state. Quitting goes
 * through a question first and then finishes the game.
 */
import { type GameRules, useGame } from '@/components/games/kit/useGame'
import { useGameInput } from '@/components/games/kit/useGameInput'
import { releaseKeys } from '@/device/input/focus/keyboard'
import { chainAfter, endedChain, newChain } from '@/domain/games/chain'
import { chainPrompt, chainRefusal, chainSummary } from '@/domain/games/gameTexts'
import { NOTHING_GRANTED } from '@/domain/games/practice'
import { normalizeTyped } from '@/domain/games/typedText'
import { koOrdinal } from '@/domain/korean/koreanNumbers'
import type { ChainPlayResult, WordChainDay } from '@/domain/records/wallet/games'
import { useChainToday, usePlayChain, useQuitChain } from '@/services/games/dayQueries'
import { wordGameService } from '@/services/games/wordGame'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const PRAISE_MS = 1700
const REWARD_MS = 1300
const REFUSAL_MS = 1900

const RULES: GameRules<WordChainDay> = {
  loadPractice: async () => {
    const { word } = await wordGameService.chainPracticeStart()
    // Without a first word there is nothing to link to, so loading has to fail here rather than
    // yield an empty chain.
    if (!word) throw new Error('The practice has no first word')
    return newChain('', word)
  },
  practiceFailure: '연습을 시작하지 못했어요',
  stepPct: 14,
  rewardsOf: ({ grantedMl }) => grantedMl,
  isOver: ({ finished }) => finished,
  startLabelOf: () => '시작할게요',
  promptOf: chainPrompt,
  summaryOf: chainSummary,
}

/**
 * The check returns just a verdict, so the next state is worked out here. NOTHING_GRANTED is
 * spread after the verdict and wins over it, so practice never pays out.
 */
async function playInPractice(chain: WordChainDay, word: string): Promise<ChainPlayResult> {
  const verdict = await wordGameService.chainPracticePlay({ words: chain.words, word })
  return { ...verdict, ...NOTHING_GRANTED, state: chainAfter(chain, word, verdict) }
}

export function useWordChain() {
  const game = useGame(RULES, useChainToday())
  const input = useGameInput()
  const { mutateAsync: sendWord } = usePlayChain()
  const { mutateAsync: sendQuit } = useQuitChain()

  const submit = async () => {
    const word = normalizeTyped(input.typed)
    // Kept for the comparison below, which needs the counts from before the word was played.
    const before = game.day
    if (!word || !before) return
    const result = await game.play(
      day => (game.isPractice ? playInPractice(day, word) : sendWord({ date: day.date, word })),
      '단어를 보내지 못했어요',
    )
    // Without a result the typed word stays in the field and can be sent again.
    if (!result) return
    const { state } = result
    // Not by `ok`: a word that is sent again after its answer got lost is refused as used, but has made its link.
    if (state.links > before.links) {
      releaseKeys()
      game.praise()
      await game.pause(PRAISE_MS)
      // A link need not bring a reward. Where the granted amount has not grown, the pill tells the
      // link's ordinal instead: going from 4 links to 5 names the fifth.
      if (state.grantedMl > before.grantedMl) await game.reward(result)
      else await game.pill.flipTo(`${koOrdinal(state.links)} 이었어요`, { haptic: false })
      await game.pause(REWARD_MS)
    } else {
      input.shake()
      game.say(chainRefusal(result))
      await game.pause(REFUSAL_MS)
    }
    // Comes after the pauses, so the word stays in the field while the player reads the answer to
    // it.
    input.setTyped('')
    game.goOn(state)
  }

  const quit = async () => {
    // In practice the chain is ended locally and nothing is sent. The game finishes only if there
    // is a result.
    const result = await game.play(async day =>
      game.isPractice ? { state: endedChain(day, 'quit') } : sendQuit(day.date),
    )
    if (result) game.finish()
  }
  const askToQuit = () =>
    sheetAlert('여기서 그만할까요?', '지금까지 이은 만큼 벨루는 그대로예요', [
      { text: '계속하기', style: 'cancel' },
      { text: '그만하기', style: 'destructive', onPress: quit },
    ])
  return { game, input, submit, askToQuit }
}
