/*
 * Shows one of two sheets by `mode`: a list of people to forward a letter to, or a warning before
 * a link to it is shared. The owner holds the mode and has to set it to null in `onClose`, which
 * hides both. Forwarding hands over the chosen ids directly, while sharing outside waits until the
 * warning has closed.
 */
import { RecipientListSheet } from '@/components/kit/pickers/RecipientListSheet'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useAfterSheetClosed } from '@/components/kit/sheets/useAfterSheetClosed'
import type { LetterRecipient } from '@/domain/records/letters/message'
import { useSharePickList } from './useSharePickList'

/** To other people of the user's, or as a link that leaves the app. */
export type ShareMode = 'internal' | 'external' | null

type Props = {
  mode: ShareMode
  /** Who has the letter already. */
  readers: readonly LetterRecipient[]
  onClose: () => void
  onForward: (recipientIds: string[]) => void
  onShareExternal: () => void
}

/** What is asked before a letter is passed on: to whom, or whether really. */
export function LetterShareFlow({ mode, readers, onClose, onForward, onShareExternal }: Props) {
  const { recipients, hasFailed } = useSharePickList(mode === 'internal', readers)
  const afterWarning = useAfterSheetClosed()
  // The share is handed to `afterWarning` before `onClose` starts the closing, so it is already
  // waiting when the sheet reports through `onClosed`. Closing by the other button hands over
  // nothing.
  const confirm = () => {
    afterWarning.begin()
    afterWarning.run(onShareExternal)
    onClose()
  }
  // Stands in the empty list while `recipients` is undefined, for loading or for a failure. An
  // empty array means that loading worked and there is nobody to choose.
  const notLoaded = hasFailed ? '인연을 불러오지 못했어요\n잠시 후 다시 시도해 주세요' : '인연을 불러오고 있어요…'
  return (
    <>
      <RecipientListSheet
        multiple
        visible={mode === 'internal'}
        title="누구에게 보낼까요?"
        recipients={recipients ?? []}
        emptyMessage={recipients ? '보낼 수 있는 인연이 아직 없어요' : notLoaded}
        onClose={onClose}
        onSelectMany={onForward}
      />
      <BottomSheet visible={mode === 'external'} onClose={onClose} onClosed={afterWarning.onClosed}>
        <BottomSheetPrompt>잠깐, 한 번만 더 생각해 보세요</BottomSheetPrompt>
        <BottomSheetSub>
          이 편지는 소중한 사람과 진심으로 나누는 마음이에요. 공유한 링크를 받은 사람은 제목·본문·사진·영상을 모두 볼 수
          있고, 여러 사람에게 퍼질 수도 있어요.
        </BottomSheetSub>
        <BottomSheetButtonRow lastShare={1.5}>
          <BottomSheetSecondaryButton onPress={onClose}>그만둘게요</BottomSheetSecondaryButton>
          <BottomSheetButton onPress={confirm}>공유할게요</BottomSheetButton>
        </BottomSheetButtonRow>
      </BottomSheet>
    </>
  )
}
