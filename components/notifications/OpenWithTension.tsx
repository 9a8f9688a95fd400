import { type ReactNode, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { useUnfolding } from '@/components/kit/motion/useUnfolding'

const START_DELAY_MS = 500
const OPEN_STAGGER_MS = 700

/** Opens from nothing, and pops. Several do so one after another, by their `order`. */
export function OpenWithTension({ order, children }: { order: number; children: ReactNode }) {
  const [scale] = useState(() => new Animated.Value(1))
  const [height, setHeight] = useState(0)
  const { room, opacity, isOpen } = useUnfolding(height > 0 ? START_DELAY_MS + order * OPEN_STAGGER_MS : null, scale)
  return (
    <Animated.View style={!isOpen && [styles.opening, { height: Animated.multiply(room, height), opacity }]}>
      <View
        style={!isOpen && styles.measured}
        onLayout={({ nativeEvent }) => setHeight(Math.ceil(nativeEvent.layout.height))}
      >
        <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  opening: { overflow: 'hidden' },
  // Takes its own height, whatever room it has so far.
  measured: { position: 'absolute', top: 0, left: 0, right: 0 },
})
