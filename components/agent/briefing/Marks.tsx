/*
 * Draws highlighted words as two layers with the text between them. Beneath, a stroke slides into
 * the band of each line and lets touches through; above, a clear area of the same band takes the
 * press and darkens while it is held.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import type { Box } from './usePlaces'

const SWEEP_MS = 230
const NEXT_LINE_MS = 196

/** Of a line's stretch, the band that the letters fill. */
export const bandOf = (box: Box, fontSize: number): Box => ({
  ...box,
  top: box.top + box.height / 2 - 0.55 * fontSize,
  height: 1.2 * fontSize,
})

type SweepProps = { box: Box; color: string /** Which of the mark's lines this is. */; line: number; instant: boolean }

/** A stroke of the highlighter, beneath the text. */
export function MarkSweep({ box, color, line, instant }: SweepProps) {
  const [swept] = useState(() => new Animated.Value(instant ? 1 : 0))
  const [delay] = useState(instant ? null : line * NEXT_LINE_MS)
  useEffect(() => {
    if (delay === null) return
    const easing = Easing.out(Easing.cubic)
    const sweep = Animated.timing(swept, {
      toValue: 1,
      duration: SWEEP_MS,
      delay,
      easing,
      useNativeDriver: NATIVE_DRIVER,
    })
    sweep.start()
    return () => sweep.stop()
  }, [swept, delay])
  // Begins one whole width to the left, where the clipping of the outer view hides it.
  const translateX = swept.interpolate({ inputRange: [0, 1], outputRange: [-box.width, 0] })
  return (
    <View style={[styles.part, styles.sweep, box]}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color, transform: [{ translateX }] }]} />
    </View>
  )
}

/** What takes the press on highlighted words, above the text. */
export function MarkTap({ box, words, onPress }: { box: Box; words: string; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={words}
      hitSlop={6}
      style={({ pressed }) => [styles.part, box, pressed && styles.pressed]}
      onPress={() => {
        tapHaptic()
        onPress()
      }}
    />
  )
}

const styles = StyleSheet.create({
  part: { position: 'absolute', borderRadius: 2 },
  sweep: { overflow: 'hidden', pointerEvents: 'none' },
  pressed: { backgroundColor: 'rgba(0,0,0,0.14)' },
})
