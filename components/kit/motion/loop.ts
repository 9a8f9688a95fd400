import { useEffect, useState } from 'react'
import { Animated, type EasingFunction } from 'react-native'
import { useScreenActive } from '@/components/kit/screens/active'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

type Loop = { toValue: number; duration: number; easing?: EasingFunction; pauseMs?: number }

/** A value that runs from 0 to `toValue` over and over, as long as its screen is in front. */
export function useLoop({ toValue, duration, easing, pauseMs = 0 }: Loop) {
  const isActive = useScreenActive()
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isActive) return
    const run = Animated.timing(progress, { toValue, duration, easing, useNativeDriver: NATIVE_DRIVER })
    // Without a pause the phone repeats it by itself: a sequence would be started anew by the app each time.
    const loop = Animated.loop(pauseMs > 0 ? Animated.sequence([run, Animated.delay(pauseMs)]) : run)
    // On a phone a loop repeats from where it begins, which is where the last one was stopped.
    progress.setValue(0)
    loop.start()
    return () => loop.stop()
  }, [progress, toValue, duration, easing, pauseMs, isActive])
  return progress
}
