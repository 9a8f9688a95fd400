/*
 * Draws a bell from three stroked outlines and moves it with three animated values. A change of
 * ringSignal runs swing and pulse, while a dot that turns up later runs appear and pulse. Body and
 * clapper read the same swing through tables of their own, so they stay in step yet move apart,
 * and the dot's scale is appear times pulse.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

const KNOB = 'M300.05 85.45C294.2 65.54 277.8 48 256 48s-38.21 17.55-44 37.47'
const BODY =
  'M211.99 85.47c-1.35 4.6-5.52 8.71-9.95 10.53-33.39 13.75-73.87 41.73-73.87 121.35C128.13 304 110 320 84.32 351.43 73.68 364.45 83 384 101.61 384h308.88c18.51 0 27.77-19.61 17.19-32.57C402 320 383.87 304 383.87 217.35 383.87 138 343.35 109.73 310 96c-4.43-1.82-8.6-6-9.95-10.55'
const CLAPPER = 'M320 384v16a64 64 0 01-128 0v-16'
/** The bell hangs from the top of its knob. */
const PIVOT = 48 / 512

const SWING_MS = 980
/**
 * These steps pair by index with both degree tables, so all three need the same length, nine
 * entries now. About 210 ms in (0.214 of 980) the body stands at -8 degrees and the clapper at 15.
 * Both tables begin and end at 0, which leaves the bell upright before and after a run.
 */
const SWING_STEPS = [0, 0.086, 0.214, 0.357, 0.5, 0.643, 0.786, 0.929, 1]
const BODY_DEGREES = [0, 10, -8, 6, -4.5, 3, -1.8, 0.8, 0]
const CLAPPER_DEGREES = [0, 1.5, 15, -13, 10, -7, 4, -1.5, 0]
const APPEAR_MS = 120
const PULSE_MS = 420
const PULSE = { inputRange: [0, 0.4, 0.7, 1], outputRange: [1, 1.5, 0.92, 1] }

function play(progress: Animated.Value, duration: number, easing = Easing.linear) {
  // Setting the value stops a run still under way, so a second signal starts again from the
  // beginning.
  progress.setValue(0)
  Animated.timing(progress, { toValue: 1, duration, easing, useNativeDriver: NATIVE_DRIVER }).start()
}

type Props = {
  size: number
  color: string
  dot: boolean
  /** Each change lets it ring. */
  ringSignal?: number
  dotStyle: StyleProp<ViewStyle>
}

export function AnimatedBell({ size, color, dot, ringSignal = 0, dotStyle }: Props) {
  const [swing] = useState(() => new Animated.Value(0))
  // Starts at 1 so that a dot already there on mount has its full size without growing in.
  const [appear] = useState(() => new Animated.Value(1))
  const [pulse] = useState(() => new Animated.Value(0))

  useEffect(() => {
    if (ringSignal === 0) return
    play(swing, SWING_MS)
    play(pulse, PULSE_MS)
  }, [ringSignal, swing, pulse])

  const hadDot = useRef(dot)
  useEffect(() => {
    // Back to 0 while no dot is drawn, or the next one would flash at full size before its effect
    // runs.
    if (!dot) appear.setValue(0)
    else if (!hadDot.current) {
      play(appear, APPEAR_MS, Easing.out(Easing.quad))
      play(pulse, PULSE_MS)
    }
    hadDot.current = dot
  }, [dot, appear, pulse])

  const stroke = (path: string) => (
    <Svg width={size} height={size} viewBox="0 0 512 512">
      <Path d={path} fill="none" stroke={color} strokeWidth={32} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  )
  const swinging = (degrees: number[]) => {
    const rotate = swing.interpolate({ inputRange: SWING_STEPS, outputRange: degrees.map(angle => `${angle}deg`) })
    // A view turns about its centre, so the turn is wrapped in a shift to the pivot and back. At
    // size 64 the shift is (0.09375 - 0.5) * 64 = -26.
    const toPivot = (PIVOT - 0.5) * size
    return [StyleSheet.absoluteFill, { transform: [{ translateY: toPivot }, { rotate }, { translateY: -toPivot }] }]
  }
  const scale = Animated.multiply(appear, pulse.interpolate(PULSE))
  return (
    <View style={[styles.bell, { width: size, height: size }]}>
      {stroke(KNOB)}
      <Animated.View style={swinging(BODY_DEGREES)}>{stroke(BODY)}</Animated.View>
      <Animated.View style={swinging(CLAPPER_DEGREES)}>{stroke(CLAPPER)}</Animated.View>
      {dot && <Animated.View style={[dotStyle, { transform: [{ scale }] }]} />}
    </View>
  )
}

const styles = StyleSheet.create({ bell: { pointerEvents: 'none' } })
