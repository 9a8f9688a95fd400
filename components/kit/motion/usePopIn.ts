import { useEffect, useEffectEvent, useState } from 'react'
import { Animated } from 'react-native'
import { spring } from './animations'

const START = 0.85

/** The scale of what fills the window: it springs to its full size when it appears, and again at `popFrom`. */
export function usePopIn() {
  const [scale] = useState(() => new Animated.Value(START))
  const popFrom = (from: number, bounciness: number) => {
    scale.setValue(from)
    spring(scale, 1, { speed: 14, bounciness }).start()
  }
  const appear = useEffectEvent(() => popFrom(START, 10))
  useEffect(() => appear(), [])
  return { scale, popFrom }
}
