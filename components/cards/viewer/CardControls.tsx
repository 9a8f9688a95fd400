/*
 * Draws the bar under a card: a zoom button, a slot in the middle and a button that opens or shuts
 * the card, with two balloons that teach the taps. CardControls takes its state from the spread
 * and hands the presses on to onZoom and spread.toggle. The slot crossfades from a written hint to
 * three page dots as the spread opens. A press on either button, or a dismissal, hides both
 * balloons, since they share one visible flag; only a press marks them as learned.
 */
import { type ComponentProps, useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { SpeechBubble } from '@/components/kit/notices/SpeechBubble'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { useAuthStore } from '@/stores/account/auth'
import {
  markCardCtrlBalloonLearned,
  markCardCtrlBalloonShown,
  shouldShowCardCtrlBalloon,
} from '@/stores/letters/cardCtrlBalloon'
import { glide, LAST_PAGE, MIDDLE_PAGE, type Spread, TITLE_PAGE } from './useSpread'

const CARD_CTRL_BALLOON_LEFT = '카드를 두 번 탭'
const CARD_CTRL_BALLOON_RIGHT = '카드를 한 번 탭'
const BALLOONS_GONE_AFTER_MS = 7800
const BUTTON = vs(38)
const GAP = vs(22)
/**
 * Three dots and the two gaps between them. The numbers must match the dot's width and the
 * overlay's gap in the styles, or the slot ends up wider or narrower than its dots.
 */
const DOTS_WIDTH = 3 * vs(7) + 2 * vs(8)
const TAIL_OFFSET = 40
/**
 * Half the button less the tail's offset: if vs leaves 38 as it is, left is 19 - 40 = -21, and a
 * tail 40 further in points at 19, the middle of the button.
 */
const LEFT_BALLOON = { bottom: 12, left: BUTTON / 2 - TAIL_OFFSET }
const RIGHT_BALLOON = { bottom: 12, right: BUTTON / 2 - TAIL_OFFSET }

/** Whether the balloons show: on the first card of a day, until the user knows the buttons. */
function useBalloons() {
  const [visible, setVisible] = useState(false)
  useEffect(() => {
    let isGone = false
    let timer: ReturnType<typeof setTimeout> | undefined
    // The user is read once, without subscribing, as the question is asked only on mount. The
    // answer may come after the unmount, and isGone then keeps it from starting a timer or marking
    // the balloons as shown.
    shouldShowCardCtrlBalloon(useAuthStore.getState().user?.isOwner).then(isDue => {
      if (isGone || !isDue) return
      setVisible(true)
      markCardCtrlBalloonShown()
      timer = setTimeout(() => setVisible(false), BALLOONS_GONE_AFTER_MS)
    })
    return () => {
      isGone = true
      clearTimeout(timer)
    }
  }, [])
  return [visible, () => setVisible(false)] as const
}

type ButtonProps = { icon: ComponentProps<typeof FontIcon>['name']; label: string; onPress: () => void }

function RoundButton({ icon, label, onPress }: ButtonProps) {
  const { card, soil } = useColors()
  return (
    <PressCard aria-label={label} hitSlop={6} onPress={onPress} style={[styles.button, { backgroundColor: card }]}>
      <FontIcon name={icon} size={vs(18)} color={soil[600]} />
    </PressCard>
  )
}

/** Between the buttons: how to open the card, or which of its pages shows. */
function Slot({ spread: { isOpen, page, hint } }: { spread: Spread }) {
  const { soil, stone } = useColors()
  const [hintSize, measureHint] = useMeasuredSize()
  const [opened] = useState(() => new Animated.Value(0))
  // A width can't be animated on the native driver, so it has a value of its own.
  const [narrowed] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const toValue = isOpen ? 1 : 0
    glide(opened, toValue, 280).start()
    const easing = Easing.inOut(Easing.cubic)
    Animated.timing(narrowed, { toValue, duration: 280, easing, useNativeDriver: false }).start()
  }, [isOpen, opened, narrowed])

  // 190 serves until the hint has been measured. The width is rounded up so that a lost fraction
  // doesn't cut the one-line text short. The overlay around the hint is 400 wide, so the narrowing
  // slot doesn't squeeze the text that is being measured.
  const outputRange = [Math.ceil(hintSize?.width ?? 190), DOTS_WIDTH]
  // The hint's own opacity is kept as a factor: at 0.8, with opened at 0.25, the text shows at 0.8
  // * 0.75 = 0.6.
  const hintOpacity = Animated.multiply(hint, Animated.subtract(1, opened))
  return (
    <Animated.View style={[styles.slot, { width: narrowed.interpolate({ inputRange: [0, 1], outputRange }) }]}>
      <Animated.View
        accessible={isOpen}
        aria-hidden={!isOpen}
        role="img"
        aria-label={`3쪽 중 ${page + 1}쪽`}
        style={[styles.overlay, { opacity: opened }]}
      >
        {[TITLE_PAGE, MIDDLE_PAGE, LAST_PAGE].map(dot => (
          <View key={dot} style={[styles.dot, { backgroundColor: dot === page ? soil[900] : soil[200] }]} />
        ))}
      </Animated.View>
      <Animated.View aria-hidden={isOpen} style={[styles.overlay, { opacity: hintOpacity }]}>
        <Text numberOfLines={1} onLayout={measureHint} style={{ fontSize: fv(14), color: stone[400] }}>
          카드를 눌러 열어 보세요
        </Text>
      </Animated.View>
    </Animated.View>
  )
}

type Props = { spread: Spread; isZoomedOut: boolean; onZoom: () => void }

/** The buttons under a card, which do what a double tap and a tap on it do. */
export function CardControls({ spread, isZoomedOut, onZoom }: Props) {
  const [visible, hide] = useBalloons()
  // Wraps a button's action: the balloons go and are marked as learned before the action runs,
  // whichever button it was.
  const learning = (act: () => void) => () => {
    hide()
    markCardCtrlBalloonLearned()
    act()
  }
  // Under an open card the buttons stand so close that one balloon would cover the other.
  const balloon = { visible: visible && !spread.isOpen, tailOffset: TAIL_OFFSET, delayMs: 1200, onDismiss: hide }
  return (
    <View style={styles.bar}>
      <RoundButton
        icon={isZoomedOut ? 'expand-outline' : 'contract-outline'}
        label={isZoomedOut ? '크게 보기' : '작게 보기'}
        onPress={learning(onZoom)}
      />
      <Slot spread={spread} />
      <RoundButton
        icon={spread.isOpen ? 'journal-outline' : 'book-outline'}
        label={spread.isOpen ? '카드 접기' : '카드 펼치기'}
        onPress={learning(spread.toggle)}
      />
      <View style={styles.balloons}>
        <SpeechBubble {...balloon} text={CARD_CTRL_BALLOON_LEFT} position={LEFT_BALLOON} />
        <SpeechBubble {...balloon} text={CARD_CTRL_BALLOON_RIGHT} position={RIGHT_BALLOON} tailFrom="right" />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { zIndex: 2, alignSelf: 'center', flexDirection: 'row', alignItems: 'center', gap: GAP, marginTop: vs(14) },
  button: {
    width: BUTTON,
    height: BUTTON,
    borderRadius: BUTTON / 2,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 2px 8px rgba(13,11,9,0.08)',
  },
  slot: { height: vs(20), alignItems: 'center', pointerEvents: 'none' },
  overlay: {
    position: 'absolute',
    width: 400,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: vs(8),
  },
  dot: { width: vs(7), height: vs(7), borderRadius: vs(7) },
  balloons: { position: 'absolute', left: 0, right: 0, bottom: BUTTON, height: vs(80), pointerEvents: 'box-none' },
})
