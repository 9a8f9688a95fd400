/*
 * A bottom sheet with two wheels side by side, one for colours and one for dark shades, of which
 * the toggle slides one into view. A pick on a wheel stores its point, turns it into a colour,
 * shows that as the sample and hands it out as a preview. The button confirms the sample, while
 * closing sends null as a preview and leaves the choice unconfirmed. Each wheel keeps its own
 * point, so switching back brings its last colour again.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { SegmentToggle } from '@/components/kit/buttons/SegmentToggle'
import { vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { lightColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { useWindowSize } from '@/device/drawing/windowSize'
import { successHaptic } from '@/device/system/haptics'
import {
  colorAt,
  DEFAULT_VELU_COLOR,
  darkAt,
  darkPointOf,
  pointOf,
  type WheelKind,
  type WheelPoint,
  wheelOf,
} from '@/domain/wallet/veluColor'
import { Wheel } from './Wheel'

/**
 * The order counts: the position in this list is the page number, and the dark wheel is taken to
 * be page 1.
 */
const WHEELS = [
  { kind: 'color', label: '컬러', at: colorAt, source: require('@/assets/images/wheels/velu-color-wheel.png') },
  { kind: 'dark', label: '흑백', at: darkAt, source: require('@/assets/images/wheels/velu-dark-wheel.png') },
] as const

/**
 * Up and to the right at 45 degrees, 0.92 of the way to the rim, or about 0.65, -0.65.
 */
const DARK_START: WheelPoint = { x: 0.92 * Math.SQRT1_2, y: -0.92 * Math.SQRT1_2 }

type Props = {
  visible: boolean
  label?: string
  onClose: () => void
  /** The colour to start from. */
  current: string
  /** Gets each colour while the user picks, and null when the sheet closes. */
  onPreview?: (color: string | null) => void
  onConfirm: (color: string) => void
}

/** Where the user picks the colour of their liquid, or the one that `label` names. */
export function VeluColorSheet({ visible, label = '벨루 색 고르기', onClose, ...choice }: Props) {
  const close = () => {
    // The preview ends before the owner hears of the closing, so it can drop the tried colour
    // first.
    choice.onPreview?.(null)
    onClose()
  }
  return (
    <BottomSheet label={label} visible={visible} onClose={close} dragWholeArea={false}>
      <ColorChoice {...choice} />
    </BottomSheet>
  )
}

/** So far the knob and its shadow reach beyond the rim of a wheel. */
const KNOB_ROOM = 22

/** The width of a page, and of the wheel on it: low windows get a smaller one. */
function useWheelSize() {
  const window = useWindowSize()
  const page = Math.min(window.width, 560)
  // The smallest limit wins. A window of 390 × 844 gets a wheel of 340, one of 390 × 700 gets 0.4
  // × 700 = 280, and one 320 wide and tall enough gets 270.
  return { page, wheel: Math.min(page - 50, 340, window.height < 740 ? Math.round(0.4 * window.height) : 340) }
}

function ColorChoice({ current, onPreview, onConfirm }: Pick<Props, 'current' | 'onPreview' | 'onConfirm'>) {
  const size = useWheelSize()
  const isDark = wheelOf(current) === 'dark'
  const [page, setPage] = useState(isDark ? 1 : 0)
  // Read once, when the choice is mounted; a later change of `current` does not move the knobs.
  // The wheel that the colour does not belong to gets a default point.
  const [points, setPoints] = useState<Record<WheelKind, WheelPoint>>({
    color: pointOf(isDark ? DEFAULT_VELU_COLOR : current),
    dark: isDark ? darkPointOf(current) : DARK_START,
  })
  // Starts as the given string itself, not as a colour worked out from the knob, so confirming
  // without a pick returns it unchanged.
  const [sample, setSample] = useState(current)
  // Starts at the chosen page, so a dark colour opens on its wheel without a slide.
  const [position] = useState(() => new Animated.Value(page))
  useEffect(() => {
    Animated.timing(position, { toValue: page, duration: 300, useNativeDriver: NATIVE_DRIVER }).start()
  }, [page, position])

  const show = (color: string) => {
    setSample(color)
    onPreview?.(color)
  }
  const goPage = (next: number) => {
    const { kind, at } = WHEELS[next] ?? WHEELS[0]
    setPage(next)
    // The other wheel's colour becomes the sample at once, so the button confirms what is in view.
    show(at(points[kind].x, points[kind].y))
  }
  const confirm = () => {
    successHaptic()
    onConfirm(sample)
  }
  return (
    <>
      <SegmentToggle
        labels={[WHEELS[0].label, WHEELS[1].label]}
        index={page}
        onChange={goPage}
        trackColor={lightColors.soil[50]}
        inactiveColor={lightColors.stone[400]}
      />
      <View style={[styles.sample, { backgroundColor: sample }]} />
      <View style={[styles.window, { width: size.page }]}>
        <Animated.View style={[styles.pages, { transform: [{ translateX: Animated.multiply(position, -size.page) }] }]}>
          {WHEELS.map(({ kind, label, at, source }, i) => (
            <View key={kind} style={[styles.page, { width: size.page }]}>
              <Wheel
                size={size.wheel}
                source={source}
                label={label}
                pick={points[kind]}
                fill={at(points[kind].x, points[kind].y)}
                hidden={i !== page}
                onPick={point => {
                  // Built on the latest points, so the other wheel's knob stays where it was.
                  setPoints(known => ({ ...known, [kind]: point }))
                  show(at(point.x, point.y))
                }}
              />
            </View>
          ))}
        </Animated.View>
      </View>
      <BottomSheetButton onPress={confirm}>확인</BottomSheetButton>
    </>
  )
}

/**
 * The window cuts off what lies outside it, so its padding leaves room for a knob on the rim. The
 * lower margin is 24 less that room, which keeps the visible gap at 24.
 */
const styles = StyleSheet.create({
  sample: {
    width: 42,
    height: 42,
    borderRadius: 21,
    borderWidth: 2 * StyleSheet.hairlineWidth,
    borderColor: 'rgba(0,0,0,0.12)',
    alignSelf: 'center',
    marginTop: vs(14),
  },
  window: {
    alignSelf: 'center',
    overflow: 'hidden',
    paddingVertical: KNOB_ROOM,
    marginBottom: 24 - KNOB_ROOM,
  },
  pages: { flexDirection: 'row' },
  page: { alignItems: 'center' },
})
