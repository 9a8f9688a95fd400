import { useQueryClient } from '@tanstack/react-query'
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
import { throwAway } from '@/services/letters/takeBack'
import { autosaveSoon, clearComposeAutosave, type KeptLetter } from '@/stores/letters/composeAutosave'
import { NO_COMPANIONS, useMessageStore } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

async function restore({ draft, side }: KeptLetter) {
  const { attachments: all = [] } = draft
  const isThere = await Promise.all(all.map(({ url }) => fileExists(url)))
  const attachments = all.filter((_, place) => isThere[place])
  useMessageStore.setState({ ...NO_COMPANIONS, ...side, draft: { ...draft, attachments } })
  const gone = all.length - attachments.length
  if (gone > 0) showToast(`사진·영상 ${gone}개는 다시 첨부해 주세요`, 'info', LONG_TOAST_MS)
}

/** Offers the letter that was being written when the app ended. Closed without an answer, it deletes nothing. */
export function RestoreSheet({ letter }: { letter: KeptLetter }) {
  const cache = useQueryClient()
  const [isAnswered, setAnswered] = useState(false)
  const visible = useSheetTurn(!isAnswered)
  const answer = (act: () => void) => () => {
    setAnswered(true)
    if (!isAnswered) act()
  }
  const startAnew = () => {
    throwAway(cache, { ...letter.side, draft: letter.draft })
    clearComposeAutosave()
    autosaveSoon()
  }
  return (
    <BottomSheet visible={visible} onClose={() => setAnswered(true)}>
      <BottomSheetPrompt>쓰다 만 편지가 있어요</BottomSheetPrompt>
      <BottomSheetSub>이어서 쓸까요?</BottomSheetSub>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={answer(startAnew)}>새로 쓰기</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={answer(() => restore(letter))}>이어서 쓰기</BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}
