/*
 * Shows the balance in a modal: full bottles on a shelf, and the remainder as liquid that rises
 * behind them. The amount is split into bottles, a remainder and the time at which that rises, and
 * timers then bring in the liquid and the colour button. One slosh engine moves the bottles and
 * the liquid alike, so a tap or the start of the rise stirs both. The colour comes from the store
 * unless another is being tried, and it also decides whether the texts over the liquid turn white.
 */
import { useEffect, useState } from 'react'
import { Animated, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BalanceBar } from '@/components/kit/liquid/BalanceBar'
import { VeluColorSheet } from '@/components/kit/liquid/color/VeluColorSheet'
import { COLOR_BTN_SIZE, VeluColorWheelButton } from '@/components/kit/liquid/color/VeluColorWheelButton'
import { FILL_ANIM_MS, FILL_START_ENERGY, TAP_ENERGY } from '@/components/kit/liquid/motion/physics'
import { RisingLiquid } from '@/components/kit/liquid/RisingLiquid'
import { useElapsed } from '@/components/kit/motion/useElapsed'
import { useSpringIn } from '@/components/kit/motion/useSpringIn'
import { vs } from '@/components/kit/scale'
import { useAppActive } from '@/components/kit/screens/active'
import { PaintedEdge } from '@/components/kit/screens/PaintedEdge'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { Text } from '@/components/kit/text/Text'
import { lightColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { amountsAround, beforeGiftMs, type PouredGift, shelfOf } from '@/domain/wallet/bottleShelf'
import { SMALL_ML } from '@/domain/wallet/veluBottles'
import { isDarkHex } from '@/domain/wallet/veluColor'
import { useBalanceMl } from '@/stores/account/auth'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { BottleShelf, SHELF_INSET } from './BottleShelf'
import { useSloshEngine } from './useSloshEngine'

const INK = lightColors.soil[900]
const COLOR_SHEET_AFTER_MS = 650
/**
 * Counted from the start of the rise, so the button comes in while the liquid is still on its way
 * up.
 */
const COLOR_BUTTON_AFTER_RISE_MS = 0.6 * FILL_ANIM_MS
/** From this rest on the liquid stands behind the captions, or behind the amount at the top. */
const COVERS_CAPTIONS_ML = 9
const COVERS_TOP_BAR_ML = 95

/**
 * Both are optional: the first opens the colour sheet soon after the modal, the second is an
 * amount to be poured in after the earlier one has been shown.
 */
export type BottlesOptions = { autoOpenColorSheet?: boolean; gift?: PouredGift }
type Props = BottlesOptions & { onClose: () => void }

/** The whole balance as a shelf of bottles, with what fills none of them standing behind it. */
export function VeluLiquidModal({ visible, ...props }: Props & { visible: boolean }) {
  // The content is mounted only while the modal is visible. Each opening therefore starts its
  // timers and springs anew, and a colour that was tried but not confirmed is gone with the last
  // one.
  return (
    <AppModal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      aria-label="내 벨루 병"
      visible={visible}
      makesWay
      onRequestClose={props.onClose}
    >
      {visible && <VeluBottlesView {...props} />}
    </AppModal>
  )
}

/** With a gift, what the user had before it comes first. */
function useShownAmount(gift: PouredGift = { ml: 0, isReal: true }) {
  const balance = useBalanceMl()
  // Without a gift the default of 0 ml applies and the wait is 0. With one, the wait is worked out
  // from the amount before it, so that this has time to be shown first.
  const { before, after } = amountsAround(balance, gift)
  const isPoured = useElapsed(gift.ml > 0 ? beforeGiftMs(before, FILL_ANIM_MS) : 0)
  return { ml: isPoured ? after : before, isPoured }
}

/** The colour to draw in, which is the one being tried while the sheet is open. */
function useColorChoice(opensItself: boolean) {
  const { color: stored, setColor } = useVeluColorStore()
  const [visible, setVisible] = useState(false)
  const [preview, setPreview] = useState<string | null>(null)
  useEffect(() => {
    if (!opensItself) return
    const timer = setTimeout(() => setVisible(true), COLOR_SHEET_AFTER_MS)
    // Closing the modal within the delay unmounts the view, and the timer must not fire after
    // that.
    return () => clearTimeout(timer)
  }, [opensItself])

  const onClose = () => setVisible(false)
  const onConfirm = (color: string) => {
    // The store takes the colour before the preview is dropped. The drawn colour falls back to the
    // stored one, so in this order it stays the same through the change.
    setColor(color)
    setPreview(null)
    onClose()
  }
  // The sheet is given the stored colour as its current one, not the one being tried, while the
  // bottles follow the preview.
  return {
    color: preview ?? stored,
    open: () => setVisible(true),
    sheet: { visible, current: stored, onPreview: setPreview, onConfirm, onClose },
  }
}

function VeluBottlesView({ autoOpenColorSheet = false, gift, onClose }: Props) {
  const insets = useSafeAreaInsets()
  const { ml, isPoured } = useShownAmount(gift)
  const { bottles, remainder, risesAtMs } = shelfOf(ml)
  const { color, open: openColors, sheet } = useColorChoice(autoOpenColorSheet)
  // The liquid stands still while the app is inactive. While the colour sheet is open it counts as
  // calm, and one display frame in six is drawn instead of one in two.
  const slosh = useSloshEngine(useAppActive(), sheet.visible)
  const scale = useSpringIn(0.9, 1, { tension: 90, friction: 8 })
  const hasColorButton = useElapsed(risesAtMs + COLOR_BUTTON_AFTER_RISE_MS)
  // A share of a small bottle: a remainder of 25 ml gives 0.25 once its time has come, and 0 until
  // then. A balance that fills its bottles exactly stays at 0.
  const level = useElapsed(risesAtMs) ? remainder / SMALL_ML : 0
  useEffect(() => {
    // The engine keeps its identity between renders, so this runs when the level changes and not
    // at every render. Each new level above 0 gives the liquid one push.
    if (level > 0) slosh.bump(FILL_START_ENERGY)
  }, [level, slosh])

  // Asked in the capture phase, so a touch on a bottle or a button inside the stage stirs the
  // liquid too.
  const splash = () => {
    slosh.bump(TAP_ENERGY)
    return false // the touch stays with the shelf or the button that it is on
  }
  // With a dark colour and 25 ml, 0.25 is above 0.09 and the captions turn white, but below 0.95,
  // so the amount at the top keeps its dark ink. A light colour leaves both dark.
  const isOnDark = (fromMl: number) => isDarkHex(color) && level > fromMl / SMALL_ML
  const caption = [styles.caption, isOnDark(COVERS_CAPTIONS_ML) && styles.captionOnDark]
  // Later siblings are drawn over earlier ones, so the rising liquid has to come before the shelf,
  // the bar and the footer. The colour sheet is outside the stage: it does not grow with the
  // spring, and touches on it make no splash.
  return (
    <View style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <PaintedEdge color={level > 0 ? color : lightColors.white} />
      <Animated.View style={[styles.stage, { transform: [{ scale }] }]} onStartShouldSetResponderCapture={splash}>
        <RisingLiquid level={level} color={color} bottomInset={insets.bottom} subscribe={slosh.subscribe} />
        {/* With a gift all bottles come once more. */}
        <BottleShelf key={`${isPoured}`} bottles={bottles} color={color} slosh={slosh} />
        <BalanceBar ml={ml} color={isOnDark(COVERS_TOP_BAR_ML) ? lightColors.white : INK} onClose={onClose} />
        <View style={[styles.footer, { bottom: insets.bottom + 40 }]}>
          <View style={styles.untouchable}>
            <Text style={caption}>작은 병 100ml</Text>
            <Text style={caption}>큰 병 1,000ml</Text>
          </View>
          {hasColorButton && <SlidingColorButton onPress={openColors} />}
        </View>
      </Animated.View>
      <VeluColorSheet {...sheet} />
    </View>
  )
}

function SlidingColorButton({ onPress }: { onPress: () => void }) {
  // The spring starts at mount, which is why the button is a component of its own: it slides in
  // from one window width to the right at the moment it is due.
  const translateX = useSpringIn(useWindowSize().width, 0, { tension: 70, friction: 12 })
  return (
    <Animated.View style={{ transform: [{ translateX }] }}>
      <VeluColorWheelButton onPress={onPress} />
    </Animated.View>
  )
}

/**
 * The footer lies over the shelf. With box-none it takes no touches itself, so those beside the
 * button reach what is below. Its least height is that of the button, which keeps the captions in
 * place when the button arrives.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: lightColors.white },
  stage: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  footer: {
    position: 'absolute',
    left: SHELF_INSET,
    right: SHELF_INSET,
    minHeight: vs(COLOR_BTN_SIZE),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  caption: { fontSize: 15, lineHeight: 22, fontWeight: 600, color: INK, opacity: 0.7 },
  captionOnDark: { color: lightColors.white, opacity: 0.95 },
})
