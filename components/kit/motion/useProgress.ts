/*
 * Drives one value with a timed animation. The value is made once and outlives each run, while the
 * effect starts a run and its cleanup stops it.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

type Run = { isRunning?: boolean; easing?: typeof Easing.linear; delay?: number; onEnd?: () => void }

/** Goes from 0 to 1, and stays where it is when it is stopped. */
export function useProgress(
  duration: number,
  { isRunning = true, easing = Easing.linear, delay = 0, onEnd }: Run = {},
) {
  const [progress] = useState(() => new Animated.Value(0))
  const end = useEffectEvent(() => onEnd?.())
  useEffect(() => {
    if (!isRunning) return
    // A run begins at the value's present place but takes the whole `duration`: stopped at 0.4, it
    // later needs all of it for the remaining 0.6. An `easing` made anew on each render would
    // restart it each time.
    const run = Animated.timing(progress, { toValue: 1, duration, easing, delay, useNativeDriver: NATIVE_DRIVER })
    // A stopped run ends with `finished` false, so `onEnd` is called only at 1.
    run.start(({ finished }) => finished && end())
    return () => run.stop()
  }, [isRunning, progress, duration, easing, delay])
  return progress
}
