/*
 * Asks whether to go on with an unfinished letter, and carries out the answer through writeAnew or
 * goOnWith. One stage drives the sheet: it is seen while asking and keeping, and goes away at
 * answered or takenUp.
 */
import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { usePrivateView } from '@/services/account/privateViewQueries'
import { useLetterCalls } from '@/services/letters/messageQueries'
import type { UnfinishedLetter } from '@/stores/letters/composeAutosave'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { goOnWith, writeAnew } from './unfinished'

/**
 * Told when carrying out the answer has thrown.
 */
const BOTH_STAY = '지금은 임시 편지로 저장하지 못했어요\n쓰다 만 편지는 다음에 다시 보여 드릴게요'

type Props = {
  letter: UnfinishedLetter
  /** Once the letter is on the desk, and the question gone. */
  onTakenUp?: () => void
}

/** Offers the letter that was being written when the app ended. Only an answer closes it. */
export function RestoreSheet({ letter, onTakenUp }: Props) {
  const calls = useLetterCalls()
  const { unlockFor } = usePrivateView()
  // An answer is taken only while asking. takenUp differs from answered in that onTakenUp is
  // called after closing.
  const [stage, setStage] = useState<'asking' | 'keeping' | 'answered' | 'takenUp'>('asking')
  const visible = useSheetTurn(stage === 'asking' || stage === 'keeping')
  // Both answers pass through here. A failure closes the sheet as answered, so onTakenUp is not
  // called.
  const answer = async (follow: typeof writeAnew, next: typeof stage) => {
    setStage('keeping')
    try {
      await follow(calls, letter)
      setStage(next)
    } catch {
      showToast(BOTH_STAY, 'error', LONG_TOAST_MS)
      setStage('answered')
    }
  }
  const beginAnew = () => stage === 'asking' && answer(writeAnew, 'answered')
  const goOn = async () => {
    // The stage moves on before the wait for unlocking, so a press on either button meanwhile
    // finds it changed.
    if (stage !== 'asking') return
    // A second answer meanwhile would make two letters of it.
    setStage('keeping')
    // If the private view is not unlocked, the question stands again and the letter has not been
    // touched.
    if (await unlockFor(letter.draft)) await answer(goOnWith, 'takenUp')
    else setStage('asking')
  }
  return (
    <BottomSheet
      visible={visible}
      keepOpen
      onClose={() => setStage('answered')}
      onClosed={() => stage === 'takenUp' && onTakenUp?.()}
    >
      <BottomSheetPrompt>쓰다 만 편지가 있어요</BottomSheetPrompt>
      <BottomSheetSub>이어서 쓸까요?</BottomSheetSub>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={beginAnew}>새로 쓰기</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={goOn} loading={stage === 'keeping'}>
          이어서 쓰기
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}
