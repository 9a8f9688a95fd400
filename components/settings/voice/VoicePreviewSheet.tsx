/*
 * Plays a fresh take in a bottom sheet and offers to save it or record again.
 */
import { View } from 'react-native'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import type { Registration } from './useRegistration'
import { VoicePreviewPlayer } from './VoicePreviewPlayer'

/** Lets the user hear a take before it is saved. */
export function VoicePreviewSheet({
  visible,
  take,
  isFirst,
  isSaving,
  save,
  retake,
  ...sheet
}: Registration['preview']) {
  // Without a take the sheet has no player. `isShown` follows `visible`, so the player learns when
  // the sheet closes. Only saving is blocked by `isSaving`; retaking stays open.
  return (
    <BottomSheet label="녹음 들어 보기" visible={visible} dragWholeArea={false} {...sheet}>
      <View style={{ marginBottom: 40 }}>{take && <VoicePreviewPlayer {...take} isShown={visible} />}</View>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={retake}>다시 녹음</BottomSheetSecondaryButton>
        <BottomSheetButton disabled={isSaving} onPress={save}>
          {isFirst ? '사용하기' : '저장하기'}
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}
