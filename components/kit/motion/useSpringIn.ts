/*
 * Starts a spring from an effect once the view is there, and stops it when the view goes.
 */
import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

type Spring = Omit<Animated.SpringAnimationConfig, 'toValue' | 'useNativeDriver'>

/** A value that springs once, when its view is first drawn. */
export function useSpringIn(from: number, toValue: number, spring: Spring) {
  // Kept from the first render, so a caller may write `spring` inline: a new object on a later
  // render neither restarts the animation nor changes where it ends.
  const [{ value, config }] = useState(() => ({ value: new Animated.Value(from), config: { ...spring, toValue } }))
  useEffect(() => {
    const animation = Animated.spring(value, { ...config, useNativeDriver: NATIVE_DRIVER })
    animation.start()
    return () => animation.stop()
  }, [value, config])
  return value
}
