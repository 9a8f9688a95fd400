import { useState } from 'react'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetTurn } from '@/components/kit/sheets/useSheetTurn'
import { fileExists } from '@/device/storage/files'
import { isBegun } from '@/domain/writing/draftState'
import { useLetterCalls } from '@/services/letters/messageQueries'
import { takeUpUnfinished, type UnfinishedLetter } from '@/stores/letters/composeAutosave'
import { useMessageStore } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { giveWay } from './giveWay'
import { keepLetter } from './keepLetter'

const BOTH_STAY = '지금은 임시 편지로 저장하지 못했어요\n쓰다 만 편지는 다음에 다시 보여 드릴게요'

async function restore(letter: UnfinishedLetter) {
  const { attachments: all = [] } = letter.draft
  const isThere = await Promise.all(all.map(({ url }) => fileExists(url)))
  const attachments = all.filter((_, place) => isThere[place])
  takeUpUnfinished({ ...letter, draft: { ...letter.draft, attachments } })
  const gone = all.length - attachments.length
  if (gone > 0) showToast(`사진·영상 ${gone}개는 다시 첨부해 주세요`, 'info', LONG_TOAST_MS)
}

/**
 * Offers the letter that was being written when the app ended. The one that gives way, be it that letter or what a
 * starter has put on the desk, is kept among the drafts; where that fails, nothing is replaced.
 */
export function RestoreSheet({ letter }: { letter: UnfinishedLetter }) {
  const calls = useLetterCalls()
  const [stage, setStage] = useState<'asking' | 'keeping' | 'answered'>('asking')
  const visible = useSheetTurn(stage !== 'answered')
  const answer = (act: () => Promise<void>) => async () => {
    if (stage !== 'asking') return
    setStage('keeping')
    await act().catch(() => showToast(BOTH_STAY, 'error', LONG_TOAST_MS))
    setStage('answered')
  }
  const startAnew = async () => {
    const { tell } = await giveWay(calls, letter)
    tell('쓰다 만 편지는 임시에 두었어요')
  }
  const goOn = async () => {
    const { draft } = useMessageStore.getState()
    const kept = isBegun(draft) ? await keepLetter(calls, draft) : null
    await restore(letter)
    kept?.tell('방금 쓴 편지는 임시에 두었어요')
  }
  return (
    <BottomSheet visible={visible} keepOpen onClose={() => setStage('answered')}>
      <BottomSheetPrompt>쓰다 만 편지가 있어요</BottomSheetPrompt>
      <BottomSheetSub>이어서 쓸까요?</BottomSheetSub>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={answer(startAnew)}>새로 쓰기</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={answer(goOn)} loading={stage === 'keeping'}>
          이어서 쓰기
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}
