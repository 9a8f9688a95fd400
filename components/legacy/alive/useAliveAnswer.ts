/*
 * Runs the one-way sequence that follows the alive button: it freezes the shown balance, pops up a
 * cheer, sends the answer, and then flips the cheer to the result, lifts the liquid and lets the
 * new balance roll in. Each step awaits the one before, and the caller just renders the returned
 * state. A failed send leaves the sequence early and clears both cheer and balance.
 */
import { useState } from 'react'
import { useFlipPill } from '@/components/kit/buttons/FlipPill'
import { BONUS_FILL_PCT, FILL_ANIM_MS, FILL_TARGET_PCT } from '@/components/kit/liquid/motion/physics'
import { ALIVE_CHECK_CHEERS } from '@/data/aliveCheckCheers'
import { mediumHaptic, successHaptic } from '@/device/system/haptics'
import { draw } from '@/domain/math/draw'
import { useAliveCheck } from '@/services/legacy/triggerQueries'
import { wait } from '@/services/wait'
import { useAuthStore } from '@/stores/account/auth'
import { showTryLater } from '@/stores/notices/failure'

const CHEER_MS = 3000
const MESSAGE_TO_RISE_MS = 1000
const RISE_TO_BALANCE_MS = FILL_ANIM_MS + 500

/** Sends the answer and plays what follows it: a cheer, the ml earned, a rise of the liquid, the new balance. */
export function useAliveAnswer() {
  const { mutateAsync, isPending } = useAliveCheck()
  const cheer = useFlipPill()
  const [isCheering, setCheering] = useState(false)
  const [targetPct, setTargetPct] = useState(FILL_TARGET_PCT)
  const [balance, setBalance] = useState<{ heldMl?: number; rollKey?: number }>({})

  const answer = async () => {
    mediumHaptic()
    // Taken before the request, so that the old number can stay on show until the end. The last
    // step replaces the whole object, which drops this held value.
    setBalance({ heldMl: useAuthStore.getState().user?.narrationPoints })
    setCheering(true)
    cheer.setLabel(draw(ALIVE_CHECK_CHEERS, 1).join())
    cheer.pop()
    cheer.bounce()

    // The catch turns a failure into null, so Promise.all still waits out the 3000 ms and a quick
    // refusal does not cut the cheer short.
    const [result] = await Promise.all([mutateAsync().catch(() => null), wait(CHEER_MS)])
    if (!result) {
      // Also after leaving: whoever saw the cheer believes that they have answered.
      showTryLater('안부를 전하지 못했어요')
      setBalance({})
      return setCheering(false)
    }
    if (cheer.isGone()) return
    successHaptic()
    await cheer.flipTo(result.grantedMl > 0 ? `벨루 ${result.grantedMl}ml가 차올랐어요` : '오늘 벨루는 이미 받았어요')
    await wait(MESSAGE_TO_RISE_MS)
    setTargetPct(FILL_TARGET_PCT + BONUS_FILL_PCT)
    await wait(RISE_TO_BALANCE_MS)
    setBalance({ rollKey: 1 })
  }
  return { answer, isSending: isPending, cheer: isCheering ? cheer : null, targetPct, balance }
}
