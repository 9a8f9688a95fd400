import { useEffect, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { spring, timing } from '@/components/kit/motion/animations'

/** Pressed cards and buttons neither shrink nor dim unless a caller asks for it. */
const PRESS_TENSION_ENABLED: boolean = false
const PRESS_DIM_ENABLED: boolean = false

const DIP = 0.96

const springBack = (scale: Animated.Value) => spring(scale, 1, { speed: 30, bounciness: 16 })

/** From rest: a short dip, then back with a spring. */
export const pulse = (scale: Animated.Value) => {
  scale.setValue(1)
  Animated.sequence([timing(scale, DIP, 80), springBack(scale)]).start()
}

/** A scale for the caller's view and the actions that move it; at rest unless bounces are on or forced. */
export function usePressBounce(pressedScale = DIP, force = false) {
  const [scale] = useState(() => new Animated.Value(1))
  const enabled = force || PRESS_TENSION_ENABLED
  const run = (move: () => void) => () => {
    if (!enabled) return
    scale.stopAnimation()
    move()
  }
  return {
    scale,
    bounce: run(() => pulse(scale)),
    pressIn: run(() => timing(scale, pressedScale, 90).start()),
    pressOut: run(() => springBack(scale).start()),
  }
}

/** A scale that pulses whenever the trigger turns yes, also when it is yes from the start. */
export function useTapBounce(trigger: boolean) {
  const [scale] = useState(() => new Animated.Value(1))
  const before = useRef(false)
  useEffect(() => {
    if (trigger && !before.current) pulse(scale)
    before.current = trigger
  }, [trigger, scale])
  return scale
}

export const cardPressOpacity = (opacity: number) => (PRESS_DIM_ENABLED ? opacity : 1)
