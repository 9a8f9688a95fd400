/*
 * Draws a horizontal bar whose fill moves to a given ratio. A single animated share between 0 and
 * 1 drives both the width and the minimum width of the fill. A new ratio stops the running
 * movement and starts another from wherever the share stands.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { vs } from '@/components/kit/scale'
import { radius } from '@/components/kit/theme'
import { clamp } from '@/domain/math/clamp'
import { useVeluColor } from '@/stores/look/veluColor'

const HEIGHT = vs(30)

/** How a gauge and its counter move, together. */
export const GAUGE_ROLL = { cycles: 1, duration: 700 }

type Props = { ratio: number; track: string /** Of the first movement only. */; startDelay: number }

/** A bar of the user's liquid. The least that it holds is a round dot. */
export function Gauge({ ratio, track, startDelay }: Props) {
  const color = useVeluColor()
  const [share] = useState(() => new Animated.Value(0))
  // Kept in a ref so that clearing it causes no render. The effect sets it to 0 after building the
  // first movement, so later changes of ratio move at once.
  const delay = useRef(startDelay)
  useEffect(() => {
    // The share stays within 0 and 1 even if the ratio doesn't. The native driver is off because
    // it can't animate width.
    const run = Animated.timing(share, {
      toValue: clamp(ratio, 0, 1),
      duration: GAUGE_ROLL.duration,
      delay: delay.current,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    })
    delay.current = 0
    run.start()
    return () => run.stop()
  }, [share, ratio])
  const width = share.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] })
  // The minimum grows from 0 to the full height over the first 2% and then stays there. At a share
  // of 0.01 it is half the height; at 0 it is 0, so an empty gauge shows no dot.
  const minWidth = share.interpolate({ inputRange: [0, 0.02], outputRange: [0, HEIGHT], extrapolate: 'clamp' })
  return (
    <View style={[styles.bar, { backgroundColor: track }]}>
      <Animated.View style={[styles.bar, { width, minWidth, backgroundColor: color }]} />
    </View>
  )
}

const styles = StyleSheet.create({ bar: { height: HEIGHT, borderRadius: radius.full, overflow: 'hidden' } })
