import { BottomSheet } from './BottomSheet'
import { BottomSheetButton, BottomSheetButtonRow, BottomSheetSecondaryButton } from './BottomSheetButton'
import { BottomSheetPrompt } from './BottomSheetPrompt'

type Props = {
  visible: boolean
  onDiscard: () => void
  onSave: () => void
  onClose: () => void
  onClosed?: () => void
  saving?: boolean
  title?: string
  discardLabel?: string
  saveLabel?: string
}

/** Asks what becomes of unsaved changes. The caller closes it after either choice. */
export function SaveConfirmSheet({
  visible,
  onDiscard,
  onSave,
  onClose,
  onClosed,
  saving,
  title = '저장하시겠습니까?',
  discardLabel = '저장 안 함',
  saveLabel = '저장',
}: Props) {
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt>{title}</BottomSheetPrompt>
      {/* The first has the focus: whoever touches Esc and types on presses it, and must not lose the text. */}
      <BottomSheetButtonRow isReversed>
        <BottomSheetButton onPress={onSave} disabled={saving}>
          {saveLabel}
        </BottomSheetButton>
        <BottomSheetSecondaryButton onPress={onDiscard}>{discardLabel}</BottomSheetSecondaryButton>
      </BottomSheetButtonRow>
    </BottomSheet>
  )
}
