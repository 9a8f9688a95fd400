/*
 * Draws a white pill with bouncing dots that springs into view when it mounts. One animated value
 * drives both opacity and scale. The outer box lets touches through to what lies beneath.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { gv, hs } from '@/components/kit/scale'
import { radius } from '@/components/kit/theme'
import { BouncingDots } from './BouncingDots'

/** Floats near the bottom of a word game while an answer is on its way. */
export function LoadingDotsPill({ color = '#1A1D21' }: { color?: string }) {
  // Made once and held in state: a new value on a later render would start again from 0.
  const [shown] = useState(() => new Animated.Value(0))
  useEffect(() => {
    spring(shown, 1, { speed: 14, bounciness: 14 }).start()
  }, [shown])
  // Not clamped, so the spring's overshoot shows: at 1.1 the scale is 1.02.
  const scale = shown.interpolate({ inputRange: [0, 1], outputRange: [0.8, 1] })
  return (
    <View style={styles.place}>
      <Animated.View style={[styles.pill, { opacity: shown, transform: [{ scale }] }]}>
        <BouncingDots color={color} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: hs(24),
    right: hs(24),
    bottom: gv(160),
    height: gv(100),
    alignItems: 'center',
    pointerEvents: 'none',
  },
  pill: {
    height: gv(100),
    paddingHorizontal: 30,
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 6px 16px rgba(13,11,9,0.1)',
  },
})
