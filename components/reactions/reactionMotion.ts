import { Animated, Easing } from 'react-native'
import { spring, timing } from '@/components/kit/motion/animations'

export const POP_AFTER_MS = 500
export const HOLD_MS = 1000
const EXIT_MS = 380

/** How a large reaction comes. */
export const popIn = (scale: Animated.Value) =>
  Animated.sequence([timing(scale, 1.5, 220), spring(scale, 1, { speed: 10, bounciness: 18 })])

/** How it goes: `exit` runs from 0 to 1, and on the second half of the way it fades. */
export const flyOut = (exit: Animated.Value, opacity: Animated.Value) =>
  Animated.parallel([timing(exit, 1, EXIT_MS, Easing.linear), timing(opacity, 0, EXIT_MS / 2, undefined, EXIT_MS / 2)])
