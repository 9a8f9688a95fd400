/*
 * Unfolds its children from nothing to their measured height, fading them in on the way. The
 * layout event stores the height, the first height above zero starts the animation, and both
 * styles are derived from its progress.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'

/** Opens to the height of its content when first drawn, and follows that height from then on. */
export function Collapse({ duration = 380, children }: { duration?: number; children: ReactNode }) {
  const [progress] = useState(() => new Animated.Value(0))
  const [contentH, setContentH] = useState(0)
  const isMeasured = contentH > 0
  // Depends on whether a height is known, not on the height itself, so content that grows later
  // doesn't restart the opening.
  useEffect(() => {
    if (!isMeasured) return
    const run = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    })
    run.start()
    return () => run.stop()
  }, [progress, duration, isMeasured])
  // Progress scales the latest height: halfway through, content of 200 gives a box of 100. Once
  // progress is 1, a new contentH takes effect at once, without animation.
  const height = progress.interpolate({ inputRange: [0, 1], outputRange: [0, contentH] })
  const opacity = progress.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 0.6, 1] })
  return (
    <Animated.View style={[styles.box, { height, opacity }]}>
      <View onLayout={({ nativeEvent }) => setContentH(Math.round(nativeEvent.layout.height))} style={styles.content}>
        {children}
      </View>
    </Animated.View>
  )
}

/**
 * The content is positioned absolutely so that it takes its natural height while the box is still
 * 0 high. In the normal flow the two heights would depend on each other. The hidden overflow cuts
 * off what the box has not yet uncovered.
 */
const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
})
