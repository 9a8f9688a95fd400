/*
 * Drives opacity and upward movement from one animated value, which restarts when the key changes
 * and rests at 1 otherwise.
 */
import { type ReactNode, useLayoutEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { RISE_DISTANCE, RISE_MS } from '@/components/kit/motion/RiseIn'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

const RISE = { toValue: 1, duration: RISE_MS, easing: Easing.out(Easing.cubic), useNativeDriver: NATIVE_DRIVER }

/** Fills its parent, and rises into view with each new `riseKey`. Without one it stands still. */
export function RiseBlock({ riseKey, children }: { riseKey: string | undefined; children: ReactNode }) {
  const [progress] = useState(() => new Animated.Value(1))
  // A layout effect hides the block before the new content is painted; a plain effect could let it
  // flash at full opacity first.
  useLayoutEffect(() => {
    progress.setValue(riseKey ? 0 : 1)
    if (!riseKey) return
    const rise = Animated.timing(progress, RISE)
    rise.start()
    // Stops a running rise before the next one resets the value.
    return () => rise.stop()
  }, [riseKey, progress])
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [RISE_DISTANCE, 0] })
  return (
    <Animated.View style={[styles.block, { opacity: progress, transform: [{ translateY }] }]}>{children}</Animated.View>
  )
}

const styles = StyleSheet.create({ block: { flex: 1 } })
