/*
 * Asks for a last yes before a handwritten letter is saved or sent. The question and the button's
 * label are worked out from the delivery, from whether the letter is being edited and from the
 * present time; the note below them joins a fixed line about reading videos with the lines of the
 * fee. Going back just closes the sheet, while the confirm button hands its answer to
 * `useSheetChoice`.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { FinalAnswers } from '@/components/kit/sheets/FinalAnswers'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { useTimeNow } from '@/device/system/clock'
import type { Delivery } from '@/domain/delivery/delivery'
import { type FixedFee, feeLines, handwrittenQuestion } from '@/domain/delivery/sendOptions'

type Props = {
  visible: boolean
  delivery: Delivery
  fee: FixedFee
  isEdit: boolean
  onClose: () => void
  /** Once the sheet has gone. */
  onConfirm: () => void
}

/** The last question for a handwritten letter, to which nothing can be added. */
export function HandwrittenConfirmSheet({ visible, delivery, fee, isEdit, onClose, onConfirm }: Props) {
  const { soil } = useColors()
  // The two halves belong together: `choose` wraps the answer at the button, and `onClosed` must
  // reach the sheet, so that `onConfirm` can wait until the sheet has gone.
  const { choose, onClosed } = useSheetChoice(onClose)
  // `isEdit` is true for a draft that has an id.
  const { prompt, label } = handwrittenQuestion(delivery, isEdit, useTimeNow())
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed}>
      <BottomSheetPrompt fixed>{prompt}</BottomSheetPrompt>
      <View style={[styles.box, { backgroundColor: soil[25] }]}>
        <Text style={[styles.note, { color: soil[700] }]}>
          {['손글씨는 AI 낭독 영상을 만들 수 없어요', ...feeLines(fee)].join('\n')}
        </Text>
      </View>
      <FinalAnswers>
        <BottomSheetButtonRow lastShare={1.5}>
          <BottomSheetSecondaryButton onPress={onClose}>이전으로</BottomSheetSecondaryButton>
          <BottomSheetButton onPress={choose(onConfirm)}>{label}</BottomSheetButton>
        </BottomSheetButtonRow>
      </FinalAnswers>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  box: { marginBottom: pv(18), paddingVertical: pv(18), paddingHorizontal: vs(16), borderRadius: radius.lg },
  note: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
})
