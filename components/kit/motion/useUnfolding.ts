import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { tapHaptic } from '@/device/system/haptics'
import { spring } from './animations'

const UNFOLD = { toValue: 1, duration: 550, easing: Easing.out(Easing.cubic), useNativeDriver: false }

/**
 * Lets something open from nothing after `delayMs`, and pop once it is open; null keeps it waiting. `room` runs from 0
 * to 1, for its height. The pop moves the caller's `scale`, which presses may move too.
 */
export function useUnfolding(delayMs: number | null, scale: Animated.Value) {
  const [room] = useState(() => new Animated.Value(0))
  const [isOpen, setOpen] = useState(false)

  const pop = () => {
    tapHaptic()
    scale.setValue(0.92)
    spring(scale, 1, { speed: 14, bounciness: 18 }).start()
  }
  const open = useEffectEvent(() =>
    Animated.timing(room, UNFOLD).start(({ finished }) => {
      if (!finished) return
      setOpen(true)
      pop()
    }),
  )
  useEffect(() => {
    if (delayMs === null || isOpen) return
    const timer = setTimeout(open, delayMs)
    return () => clearTimeout(timer)
  }, [delayMs, isOpen])
  useEffect(() => () => room.stopAnimation(), [room])

  const opacity = room.interpolate({ inputRange: [0, 0.4], outputRange: [0, 1], extrapolate: 'clamp' })
  return { room, opacity, isOpen, pop }
}
