import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { timing } from '@/components/kit/motion/animations'
import { useScreenActive } from '@/components/kit/screens/active'
import { EdgeFade } from '@/components/kit/scrolling/EdgeFade'
import { Text } from './Text'
import { MEASURING } from './textStyle'

const PX_PER_SECOND = 36
const GAP = 40
const FADE_WIDTH = 16
/** A phone measures the same text by turns as 22 and 22.000004 wide, depending on where its box puts it. */
const TOLERANCE = 0.01

type Scroll = { textWidth: number; startDelay: number; laps: number; repeatAfter: number }

/** The offset of a text that runs through its box, and how much of the left edge fades meanwhile. */
function useScroll(overflows: boolean, text: string, { textWidth, startDelay, laps, repeatAfter }: Scroll) {
  const isActive = useScreenActive()
  const [offset] = useState(() => new Animated.Value(0))
  const [leftFade] = useState(() => new Animated.Value(0))
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text of the same width also starts anew
  useEffect(() => {
    if (!overflows || !isActive) return
    const distance = textWidth + GAP
    const pass = timing(offset, -distance, (distance / PX_PER_SECOND) * 1000, Easing.linear)
    // At the end of a pass the second copy stands where the first began: going back can't be seen.
    const back = timing(offset, 0, 0)
    const passes =
      laps > 0 ? Animated.sequence(Array.from({ length: laps }, () => [back, pass]).flat()) : Animated.loop(pass)

    let running: Animated.CompositeAnimation
    const run = (delay: number) => {
      offset.setValue(0)
      leftFade.setValue(0)
      running = Animated.sequence([Animated.delay(delay), Animated.parallel([timing(leftFade, 1, 300), passes])])
      running.start(({ finished }) => {
        if (finished) run(repeatAfter)
      })
    }
    run(startDelay)
    return () => running.stop()
  }, [overflows, isActive, text, textWidth, startDelay, laps, repeatAfter, offset, leftFade])
  return { offset, leftFade }
}

type Props = {
  children: string
  style?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** Takes the room that is left in its row. */
  fill?: boolean
  /** A text that fits takes only its own width. */
  shrinkWhenFits?: boolean
  fadeColor?: string
  startDelay?: number
  /** Passes before a rest; endless without it. */
  laps?: number
  repeatAfter?: number
  onOverflowChange?: (overflows: boolean) => void
  /** Told when the moving text can be seen. */
  onShown?: (isShown: boolean) => void
}

/** One line that runs by like a ticker when it is too long for its box. */
export function MarqueeText({
  children,
  style,
  containerStyle,
  fill = true,
  shrinkWhenFits = false,
  fadeColor,
  startDelay = 2000,
  laps = 0,
  repeatAfter = 3000,
  onOverflowChange,
  onShown,
}: Props) {
  const [boxWidth, setBoxWidth] = useState(0)
  const [textWidth, setTextWidth] = useState(0)
  const [isLaidOut, setLaidOut] = useState(false)
  const overflows = boxWidth > 0 && textWidth > boxWidth + 0.5
  if (isLaidOut && !overflows) setLaidOut(false)

  const { offset, leftFade } = useScroll(overflows, children, { textWidth, startDelay, laps, repeatAfter })
  const reportOverflow = useEffectEvent((overflows: boolean) => onOverflowChange?.(overflows))
  const reportShown = useEffectEvent((isShown: boolean) => onShown?.(isShown))
  useEffect(() => reportOverflow(overflows), [overflows])
  useEffect(() => reportShown(overflows && isLaidOut), [overflows, isLaidOut])

  const hugsText = shrinkWhenFits && !overflows && textWidth > 0
  // A browser tells whole pixels only: the copies may be a little wider than that, but never cut.
  const copy = [style, styles.copy, { minWidth: textWidth }]
  return (
    <View
      onLayout={({ nativeEvent }) => setBoxWidth(nativeEvent.layout.width)}
      style={[styles.box, hugsText ? { width: textWidth + 1, flexShrink: 1 } : fill && styles.fill, containerStyle]}
    >
      {overflows ? (
        <Animated.View style={[styles.row, { width: 2 * textWidth + GAP, transform: [{ translateX: offset }] }]}>
          <Text numberOfLines={1} style={copy} onLayout={({ nativeEvent }) => setLaidOut(nativeEvent.layout.width > 0)}>
            {children}
          </Text>
          <Text numberOfLines={1} style={copy} aria-hidden>
            {children}
          </Text>
        </Animated.View>
      ) : (
        <Text numberOfLines={1} style={style}>
          {children}
        </Text>
      )}
      <View style={MEASURING} aria-hidden>
        <Text
          numberOfLines={1}
          style={style}
          onLayout={({ nativeEvent }) => setTextWidth(Math.ceil(nativeEvent.layout.width - TOLERANCE))}
        >
          {children}
        </Text>
      </View>
      {overflows && fadeColor && (
        <>
          <Animated.View style={[StyleSheet.absoluteFill, styles.fades, { opacity: leftFade }]}>
            <EdgeFade edge="left" size={FADE_WIDTH} color={fadeColor} />
          </Animated.View>
          <EdgeFade edge="right" size={FADE_WIDTH} color={fadeColor} />
        </>
      )}
    </View>
  )
}

type HintProps = {
  text: string
  visible: boolean
  insets: Pick<ViewStyle, 'top' | 'bottom' | 'left' | 'right' | 'height'>
  style?: StyleProp<TextStyle>
  fadeColor?: string
  /** While true, the hint stands in for the field's own placeholder. */
  onOverflowChange?: (overflows: boolean) => void
}

/** Lies over an empty field and lets a placeholder that is too long for it run by. */
export function MarqueeHint({ text, visible, insets, style, fadeColor, onOverflowChange }: HintProps) {
  const [overflows, setOverflows] = useState(false)
  if (!visible || !text) return null
  return (
    <View style={[styles.hint, insets, { opacity: overflows ? 1 : 0 }]} aria-hidden>
      <MarqueeText
        fill={false}
        containerStyle={styles.hintText}
        style={style}
        fadeColor={fadeColor}
        startDelay={1200}
        onOverflowChange={setOverflows}
        onShown={onOverflowChange}
      >
        {text}
      </MarqueeText>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  fill: { flex: 1 },
  row: { flexDirection: 'row', gap: GAP },
  copy: { flexShrink: 0 },
  fades: { pointerEvents: 'none' },
  hint: { position: 'absolute', justifyContent: 'center', pointerEvents: 'none' },
  hintText: { alignSelf: 'stretch' },
})
