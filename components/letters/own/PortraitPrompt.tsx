/*
 * Puts up a bottom sheet with two ways out: the secondary button calls `onClose` at once, while
 * the main one passes `onAccept` through `choose`, so that it runs only when the sheet reports its
 * closing.
 */
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'

type Props = {
  visible: boolean
  onClose: () => void
  /** Once the sheet has gone. */
  onAccept: () => void
}

/** Asks for the photo without which no narration video can be made. */
export function PortraitPrompt({ visible, onClose, onAccept }: Props) {
  // `choose` and `onClosed` belong together: without `onClosed` on the sheet, the accepted step
  // would have no closing to wait for.
  const { choose, onClosed } = useSheetChoice(onClose)
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt>사진을 먼저 등록해 주세요</BottomSheetPrompt>
      <BottomSheetSub>AI 낭독 영상은 사진이 있어야 만들 수 있어요</BottomSheetSub>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={onClose}>취소</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={choose(onAccept)}>사진 등록하기</BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}
