import { useState } from 'react'
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { useSplashStore } from '@/stores/app/splash'
import { AnimatedVeluBottle } from './AnimatedVeluBottle'

export const SPLASH_VELU_LEVEL = 0.9
/** The least time that the splash stays, from its first drawing on. */
export const SPLASH_MIN_MS = 2000
const RISE_RATE = 2.4

/** 0 shows the splash; 1 has faded it out. */
export const splashReveal = new Animated.Value(0)

let shownAt = 0
const markShown = () => {
  shownAt ||= Date.now()
  return shownAt
}
/** A clock that is set back meanwhile must not prolong the start by the difference. */
export const splashElapsedMs = () => (shownAt ? Math.max(0, Date.now() - shownAt) : 0)

export const splashBottleWidth = (width: number, height: number) =>
  Math.round(Math.min(0.38 * width, 0.22 * height, 220) * 0.7)

/** A bottle that fills while the app starts. Drawn again, it goes on filling. */
export function VeluSplash({ style }: { style?: StyleProp<ViewStyle> }) {
  const colors = useColors()
  const { width, height } = useWindowSize()
  const [riseStartedAt] = useState(markShown)
  return (
    <View style={[styles.splash, { backgroundColor: colors.soil[25] }, style]}>
      <AnimatedVeluBottle
        width={splashBottleWidth(width, height)}
        level={SPLASH_VELU_LEVEL}
        riseFromBottom
        riseStartedAt={riseStartedAt}
        riseRate={RISE_RATE}
        innerWhite
      />
    </View>
  )
}

/** Lies over everything while the app starts: the last child of the app's root. */
export function SplashHost() {
  const { visible, passThrough } = useSplashStore()
  if (!visible) return null
  const opacity = splashReveal.interpolate({ inputRange: [0, 1], outputRange: [1, 0] })
  return (
    <Animated.View testID="splash" style={[styles.host, { opacity, pointerEvents: passThrough ? 'none' : 'auto' }]}>
      <VeluSplash />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  splash: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  host: { ...StyleSheet.absoluteFill, zIndex: 10_000, elevation: 10_000 },
})
