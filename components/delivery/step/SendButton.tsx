/*
 * Draws the bar with the step's main button and, while a video is being made, an overlay with
 * messages. All of it follows from the props and the clock: `live_share` is worded as sending,
 * every other mode as saving.
 */
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv, STABLE_BOTTOM_INSET } from '@/components/kit/scale'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { PostcardWordContext } from '@/components/kit/text/postcardWords'
import { useColors } from '@/components/kit/theme'
import { useTimeNow } from '@/device/system/clock'
import { canBeSaved, type Delivery } from '@/domain/delivery/delivery'
import { sendLabel } from '@/domain/delivery/texts'
import { STEP_MARGIN } from './Question'

type Props = { delivery: Delivery; isEdit: boolean; isBusy: boolean; isNarrating: boolean; onPress: () => void }

/** The foot of the step. Its button says what a press will do, and then what is going on. */
export function SendButton({ delivery, isEdit, isBusy, isNarrating, onPress }: Props) {
  const { hairlineStrong } = useColors()
  const now = useTimeNow()
  const isNow = delivery.mode === 'live_share'
  // Ends the label shown during a narration, as in '영상 만들고 보내는 중'. Without one, only `live_share`
  // passes a label; saving passes undefined and leaves it to the button.
  const doing = isNow ? '보내는 중' : '저장하는 중'
  // The button is disabled while busy, so a second press can't start the work again, and also
  // whenever `canBeSaved` refuses the delivery.
  return (
    <>
      <View style={[styles.bar, { borderColor: hairlineStrong }]}>
        <PostcardWordContext value={false}>
          <PrimaryButton
            onPress={onPress}
            disabled={isBusy || !canBeSaved(delivery)}
            loading={isBusy}
            loadingLabel={isNarrating ? `영상 만들고 ${doing}` : isNow ? doing : undefined}
          >
            {sendLabel(delivery, isEdit, now)}
          </PrimaryButton>
        </PostcardWordContext>
      </View>
      <AiBusyOverlay
        active={isNarrating}
        messages={[
          '영상을 만들고 있어요…',
          '목소리를 입히고 있어요…',
          isNow ? '편지를 보내고 있어요…' : '편지를 저장하고 있어요…',
          '잠시만 기다려 주세요',
        ]}
        expectedMs={6000}
      />
    </>
  )
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: pv(14),
    paddingBottom: STABLE_BOTTOM_INSET + 24,
    paddingHorizontal: STEP_MARGIN,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
})
