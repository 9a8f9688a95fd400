import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

const IN = { toValue: 1, easing: Easing.out(Easing.quad), useNativeDriver: NATIVE_DRIVER }
const OUT = { toValue: 0, easing: Easing.in(Easing.quad), useNativeDriver: NATIVE_DRIVER }

/** The opacity of a layer that fades in and out; null when there is nothing of it to draw. */
export function useFade(visible: boolean, outMs: number, inMs = 150): Animated.Value | null {
  const [isDrawn, setDrawn] = useState(visible)
  const [opacity] = useState(() => new Animated.Value(0))
  if (visible && !isDrawn) setDrawn(true)

  useEffect(() => {
    if (!isDrawn) return
    const fade = Animated.timing(opacity, visible ? { ...IN, duration: inMs } : { ...OUT, duration: outMs })
    fade.start(({ finished }) => {
      if (finished && !visible) setDrawn(false)
    })
    return () => fade.stop()
  }, [visible, isDrawn, opacity, outMs, inMs])
  return isDrawn ? opacity : null
}
