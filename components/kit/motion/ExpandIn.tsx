/*
 * Opens a clipped box from no height to that of its content, while the content fades in and slides
 * down. The first layout with a height starts both animations, which share duration and easing;
 * later layouts change nothing.
 */
import { type ReactNode, useState } from 'react'
import { Animated, Easing, type LayoutChangeEvent, StyleSheet } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

const RISE = 14

/** Lets new content grow into place, once. What grows later is cut off: give it content of a fixed height. */
export function ExpandIn({ duration = 420, children }: { duration?: number; children: ReactNode }) {
  const [height] = useState(() => new Animated.Value(0))
  const [progress] = useState(() => new Animated.Value(0))
  const [isMeasured, setMeasured] = useState(false)

  const expand = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // An empty layout is passed over, so content that arrives later can still open the box.
    if (isMeasured || !layout.height) return
    setMeasured(true)
    const timing = { duration, easing: Easing.bezier(0.2, 0.8, 0.2, 1) }
    // A height can't run on the native driver, hence a value of its own beside the one for opacity
    // and offset.
    Animated.timing(height, { toValue: layout.height, useNativeDriver: false, ...timing }).start()
    Animated.timing(progress, { toValue: 1, useNativeDriver: NATIVE_DRIVER, ...timing }).start()
  }
  const rise = progress.interpolate({ inputRange: [0, 1], outputRange: [-RISE, 0] })
  return (
    <Animated.View style={[styles.box, { height }]}>
      <Animated.View
        onLayout={expand}
        style={[styles.content, { opacity: progress, transform: [{ translateY: rise }] }]}
      >
        {children}
      </Animated.View>
    </Animated.View>
  )
}

/**
 * Being absolute, the content takes its natural height even while the box around it has none.
 */
const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
})
