import { useState } from 'react'
import { Animated } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

const OUT = { toValue: 0, duration: 90, useNativeDriver: NATIVE_DRIVER }
const IN = { toValue: 1, duration: 220, delay: 60, useNativeDriver: NATIVE_DRIVER }

/** Fades what lies over a picture, and has the `style`, for as long as the picture is pinched. */
export function usePinchChrome() {
  const [chrome] = useState(() => {
    const opacity = new Animated.Value(1)
    return {
      style: { opacity },
      onActiveChange: (isActive: boolean) => Animated.timing(opacity, isActive ? OUT : IN).start(),
    }
  })
  return chrome
}
