import { memo, useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

/** From the left in percent; diameter; the ms of one fall and before the first; swing to each side; opacity. */
const SNOW_FLAKES = [
  { x: 6, d: 3, t: 2600, s: 0, sway: 2, o: 0.95 },
  { x: 16, d: 2, t: 3300, s: 900, sway: 3, o: 0.7 },
  { x: 26, d: 3.5, t: 2900, s: 1500, sway: 2, o: 0.9 },
  { x: 36, d: 2, t: 3600, s: 400, sway: 3, o: 0.75 },
  { x: 46, d: 3, t: 2700, s: 1900, sway: 2, o: 1 },
  { x: 56, d: 2, t: 3400, s: 1100, sway: 3, o: 0.7 },
  { x: 66, d: 3.5, t: 3000, s: 300, sway: 2, o: 0.9 },
  { x: 76, d: 2, t: 3700, s: 1700, sway: 3, o: 0.75 },
  { x: 86, d: 3, t: 2800, s: 700, sway: 2, o: 0.95 },
  { x: 94, d: 2, t: 3200, s: 2100, sway: 3, o: 0.7 },
]

/** The native side knows no sine, so the swing is given at these points of a fall. */
const MOMENTS = Array.from({ length: 17 }, (_, step) => step / 16)

function Flake({ x, d, t, s, sway, o, height }: (typeof SNOW_FLAKES)[number] & { height: number }) {
  const [fall] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const once = Animated.timing(fall, {
      toValue: 1,
      duration: t,
      easing: Easing.linear,
      useNativeDriver: NATIVE_DRIVER,
    })
    const falling = Animated.sequence([Animated.delay(s), Animated.loop(once)])
    falling.start()
    return () => falling.stop()
  }, [fall, t, s])

  const translateY = fall.interpolate({ inputRange: [0, 1], outputRange: [-d, height + d] })
  const translateX = fall.interpolate({
    inputRange: MOMENTS,
    outputRange: MOMENTS.map(moment => Math.sin(moment * 2 * Math.PI) * sway),
  })
  return (
    <Animated.View
      style={[
        styles.flake,
        { left: `${x}%`, width: d, height: d, opacity: o, transform: [{ translateY }, { translateX }] },
      ]}
    />
  )
}

/** Snow that falls over a chip of this height. */
export const SnowChipLayer = memo(({ height, active = true }: { height: number; active?: boolean }) => (
  <View style={[StyleSheet.absoluteFill, styles.layer]}>
    {active && SNOW_FLAKES.map(flake => <Flake key={flake.x} {...flake} height={height} />)}
  </View>
))

const styles = StyleSheet.create({
  layer: { pointerEvents: 'none' },
  flake: { position: 'absolute', top: 0, borderRadius: 2, backgroundColor: '#FFFFFF' },
})
