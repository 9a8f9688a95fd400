import { useEffect, useState } from 'react'
import type { Animated } from 'react-native'

/**
 * The number that an animated value has at this frame, 0 until it moves. An outline that changes its shape is more
 * than transforms can say, so the icons of this folder draw themselves anew while they play.
 */
export function useFrameValue(value: Animated.Value) {
  const [now, setNow] = useState(0)
  useEffect(() => {
    const listener = value.addListener(frame => setNow(frame.value))
    return () => value.removeListener(listener)
  }, [value])
  return now
}
