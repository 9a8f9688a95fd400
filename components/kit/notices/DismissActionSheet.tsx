/*
 * Shows a sheet with one button per choice and sends the chosen mode, with the proposal's `kind`,
 * through a mutation that the caller owns. While that is pending the buttons are disabled and the
 * sheet is told to stay open. Success closes it and shows the thanks that belong to the choice;
 * failure leaves it open.
 */
import type { UseMutationResult } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetSecondaryButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import type { Dismissal } from '@/domain/records/home/myAction'
import { showToast } from '@/stores/notices/toast'

/**
 * `as const` keeps each `mode` a literal instead of a plain string, which the type of the
 * mutation's input can then check.
 */
const CHOICES = [
  { mode: 'later', label: '나중에 다시 보기', thanks: '나중에 다시 보여드릴게요' },
  { mode: 'stop', label: '이 제안은 그만 보기', thanks: '이 제안은 더 보이지 않아요' },
] as const

type Props = {
  visible: boolean
  onClose: () => void
  kind: string
  dismissal: UseMutationResult<void, Error, Dismissal>
}

/** Puts one of the server's proposals off, or away for good. */
export function DismissActionSheet({ visible, onClose, kind, dismissal: { mutate, isPending } }: Props) {
  return (
    <BottomSheet visible={visible} onClose={onClose} keepOpen={isPending}>
      <BottomSheetPrompt>이 제안을 어떻게 할까요?</BottomSheetPrompt>
      {CHOICES.map(({ mode, label, thanks }) => (
        <View key={mode} style={styles.choice}>
          <BottomSheetSecondaryButton
            disabled={isPending}
            onPress={() =>
              mutate(
                { kind, mode },
                {
                  // Closing waits for success, so a failed choice can be made again on the same
                  // sheet.
                  onSuccess: () => {
                    onClose()
                    showToast(thanks)
                  },
                  // The buttons work again by now, since a mutation that failed is no longer
                  // pending.
                  onError: () => showToast('잠시 뒤 다시 해 주세요', 'info'),
                },
              )
            }
          >
            {label}
          </BottomSheetSecondaryButton>
        </View>
      ))}
    </BottomSheet>
  )
}

const styles = StyleSheet.create({ choice: { marginTop: pv(8) } })
