/*
 * Lays out a question and two choices in a bottom sheet, and passes each press on to the caller.
 * It keeps no state: `visible` alone tells the sheet whether to show, so a choice that leaves it
 * true doesn't close it.
 */
import { StyleSheet, View } from 'react-native'
import { BottomSheet } from './BottomSheet'
import { BottomSheetButton, BottomSheetSecondaryButton } from './BottomSheetButton'
import { BottomSheetPrompt } from './BottomSheetPrompt'
import { vs } from './scale'

/**
 * `saving` disables only the save button; discarding and `onClose` stay connected meanwhile. The
 * default texts stand in for `undefined` only, so an empty string would be shown as it is.
 */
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
      <View style={styles.choices}>
        <BottomSheetSecondaryButton onPress={onDiscard}>{discardLabel}</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={onSave} disabled={saving} style={styles.half}>
          {saveLabel}
        </BottomSheetButton>
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: vs(8) },
  half: { flex: 1 },
})
