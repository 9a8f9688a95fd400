import { releaseKeys } from '@/device/input/focus/keyboard'
import { errorHaptic } from '@/device/system/haptics'
import { normalizeTyped } from '@/domain/games/typedText'
import type { GuessResult } from '@/domain/records/wallet/games'
import type { Game } from './useGame'
import type { useGameInput } from './useGameInput'

const OBJECTION_MS = 1200
const MISS_MS = 1500
const LOSS_MS = 2300

type Riddle<Day> = {
  length: number
  /** Why an answer of the right length can't be it. */
  objectionTo?: (answer: string) => string | undefined
  send: (day: Day, answer: string) => Promise<GuessResult<Day>>
  praiseMs: number
  rewardMs: number
  keepsKeyboard?: boolean
  /** The word is guessed or lost, and that has been shown. */
  onDone: (day: Day) => void
}

/** Sends what is typed as one of the three tries at a word, and plays what comes of it. */
export async function guessWord<Day>(game: Game<Day>, input: ReturnType<typeof useGameInput>, riddle: Riddle<Day>) {
  const answer = normalizeTyped(input.typed)
  if (!answer || game.phase !== 'asking') return
  const objection = answer.length === riddle.length ? riddle.objectionTo?.(answer) : `${riddle.length}글자예요`
  if (objection) {
    input.shake()
    return game.remark(objection, OBJECTION_MS)
  }

  const result = await game.play(day => riddle.send(day, answer), '답을 보내지 못했어요')
  if (!result) return
  if (result.done && !riddle.keepsKeyboard) releaseKeys()
  if (result.right) {
    game.praise()
    await game.pause(riddle.praiseMs)
    await game.reward(result)
    await game.pause(riddle.rewardMs)
  } else if (result.done) {
    errorHaptic()
    game.say(`😢 정답은 ${result.correct}`)
    await game.pause(LOSS_MS)
  } else {
    input.shake()
    game.say(`😅 아깝다! ${result.triesLeft}번 남았어`)
    await game.pause(MISS_MS)
  }
  input.setTyped('')
  if (result.done) riddle.onDone(result.state)
  game.goOn(result.state)
}
