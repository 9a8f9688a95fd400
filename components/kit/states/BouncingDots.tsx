import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useLoop } from '@/components/kit/motion/loop'

const DOTS = [0, 1, 2, 3, 4]
const RISE_MS = 260
const STAGGER_MS = 90
const HOP = 6
/** The space between the dots, as a share of `gap`. */
const DOT_GAP_RATIO = 0.64

/** How high each of the dots is, from 0 to 1: they hop one after another, over and over. */
function useBouncingDots(speed = 1) {
  const cycleMs = (DOTS.length - 1) * STAGGER_MS + 2 * RISE_MS
  const progress = useLoop({ toValue: cycleMs, duration: cycleMs / speed, easing: Easing.linear })
  return DOTS.map(dot => {
    const start = dot * STAGGER_MS
    return progress.interpolate({
      inputRange: [start, start + RISE_MS, start + 2 * RISE_MS],
      outputRange: [0, 1, 0],
      extrapolate: 'clamp',
    })
  })
}

type Props = { color: string; size?: number; gap?: number; speed?: number; scale?: number }

/** Tells that an answer is being written. */
export function BouncingDots({ color, size = 10, gap = 10, speed, scale = 1 }: Props) {
  const lifts = useBouncingDots(speed)
  const diameter = size * scale
  const dot = { width: diameter, height: diameter, borderRadius: diameter / 2, backgroundColor: color }
  return (
    <View style={[styles.row, { gap: gap * scale * DOT_GAP_RATIO }]}>
      {lifts.map((lift, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <Animated.View key={i} style={[dot, { transform: [{ translateY: Animated.multiply(lift, -HOP * scale) }] }]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'center' } })
