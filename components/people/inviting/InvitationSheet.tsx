/*
 * Shows an invitation's text in a bottom sheet and offers the ways to send it, the first as the
 * main button and the rest as smaller ones in a row. A press goes through useSheetChoice, and the
 * send function of the chosen way starts on a timer after that. Senders that open another app wrap
 * their promise in handOver, which marks a sheet as open until the promise settles and turns a
 * failure into a toast.
 */
import { StyleSheet, View } from 'react-native'
import { hs, pv } from '@/components/kit/scale'
import { ShadowScrollView, useScrollBudget } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useSheetChoice } from '@/components/kit/sheets/useSheetChoice'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { markSheetClosed, markSheetOpen, showToast } from '@/stores/notices/toast'

/**
 * Time between the sheet's choice being carried out and the start of the sending, in milliseconds.
 */
const SEND_DELAY_MS = 400

/**
 * Waits until another app has taken an invitation, and tells whether it did. That app counts as a sheet of this one, so
 * that no other comes up with it.
 */
export async function handOver(taking: Promise<boolean>, failure: string): Promise<boolean> {
  markSheetOpen()
  try {
    // The await matters here: returning the bare promise would let a rejection slip past the catch
    // and would run the finally block before the other app is done.
    return await taking
  } catch {
    showToast(failure, 'error')
    return false
  } finally {
    markSheetClosed()
  }
}

type InvitationWay = { label: string; send: () => void }

type Props = {
  visible: boolean
  onClose: () => void
  title: string
  sub?: string
  message: string | undefined
  /** How it can be sent, the usual way first. */
  ways: InvitationWay[]
}

/** Shows the message that invites someone before it is sent. */
export function InvitationSheet({ visible, onClose, title, sub, message, ways }: Props) {
  const colors = useColors()
  // The layouts of the head and the buttons go in through onHead and onBtn, and maxH limits the
  // message between them, so a long text scrolls.
  const { maxH, onHead, onBtn } = useScrollBudget()
  const { choose, onClosed } = useSheetChoice(onClose)
  // Makes a press handler while rendering; nothing is sent until choose runs the callback and the
  // delay is over.
  const chooseWay = ({ send }: InvitationWay) => choose(() => setTimeout(send, SEND_DELAY_MS))
  // With one way, others is empty and the row is left out. With none, first is undefined and no
  // button shows.
  const [first, ...others] = ways
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={onClosed} dragWholeArea={false}>
      <View onLayout={onHead}>
        <BottomSheetPrompt>{title}</BottomSheetPrompt>
        {sub && <BottomSheetSub>{sub}</BottomSheetSub>}
      </View>
      <ShadowScrollView style={{ maxHeight: maxH }}>
        <View style={[styles.bubble, { backgroundColor: colors.soil[25] }]}>
          <Text style={[styles.text, { color: colors.soil[800] }]}>{message}</Text>
        </View>
      </ShadowScrollView>
      <View onLayout={onBtn} style={styles.ways}>
        {first && <BottomSheetButton onPress={chooseWay(first)}>{first.label}</BottomSheetButton>}
        {others.length > 0 && (
          <BottomSheetButtonRow>
            {others.map(way => (
              <BottomSheetSecondaryButton key={way.label} onPress={chooseWay(way)}>
                {way.label}
              </BottomSheetSecondaryButton>
            ))}
          </BottomSheetButtonRow>
        )}
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  bubble: { borderRadius: radius.xl, paddingVertical: pv(18), paddingHorizontal: hs(20) },
  text: { fontSize: 16, lineHeight: 25 },
  ways: { gap: pv(8) },
})
