import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

export const POP_AFTER_MS = 500
export const HOLD_MS = 1000
const EXIT_MS = 380

export const timing = (
  value: Animated.Value,
  toValue: number,
  duration: number,
  more?: Partial<Animated.TimingAnimationConfig>,
) => Animated.timing(value, { toValue, duration, ...more, useNativeDriver: NATIVE_DRIVER })

export const settle = (scale: Animated.Value, speed: number, bounciness: number) =>
  Animated.spring(scale, { toValue: 1, speed, bounciness, useNativeDriver: NATIVE_DRIVER })

/** How a large reaction comes. */
export const popIn = (scale: Animated.Value) => Animated.sequence([timing(scale, 1.5, 220), settle(scale, 10, 18)])

/** How it goes: `exit` runs from 0 to 1, and on the second half of the way it fades. */
export const flyOut = (exit: Animated.Value, opacity: Animated.Value) =>
  Animated.parallel([
    timing(exit, 1, EXIT_MS, { easing: Easing.linear }),
    timing(opacity, 0, EXIT_MS / 2, { delay: EXIT_MS / 2 }),
  ])
