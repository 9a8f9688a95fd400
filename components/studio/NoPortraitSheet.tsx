/*
 * Offers a single way on when a narration video was wanted but there is no photo for it. Its
 * button closes the sheet and then runs `withoutVideo.go`; closing it any other way only calls
 * `onClose`.
 */
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import type { SendKind } from '@/domain/records/letters/delivery'
import { withoutPortraitText } from '@/domain/studio/mediaOffer'

type Props = {
  visible: boolean
  kind: SendKind
  /**
   * Label and action come together from the caller, so the button's words match what it does.
   */
  withoutVideo: { label: string; go: () => void }
  onClose: () => void
}

/** Tells that no video can be made without a photo, and lets the letter go without one. */
export function NoPortraitSheet({ visible, kind, withoutVideo, onClose }: Props) {
  // `onClosed` has to reach the sheet, since a choice made through `choose` waits for it.
  const { choose, onClosed } = useSheetChoice(onClose)
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt>낭독 영상용 사진이 없어요</BottomSheetPrompt>
      <BottomSheetSub>{withoutPortraitText(kind)}</BottomSheetSub>
      <FinalAnswers>
        <BottomSheetButton onPress={choose(withoutVideo.go)}>{withoutVideo.label}</BottomSheetButton>
      </FinalAnswers>
    </BottomSheet>
  )
}
