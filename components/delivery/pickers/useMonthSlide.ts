import { useEffect, useRef, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

/** Slides a month out to one side and the next one in from the other. A step that comes meanwhile is dropped. */
export function useMonthSlide(distance: number) {
  const [offset] = useState(() => new Animated.Value(0))
  const isSliding = useRef(false)
  useEffect(() => () => offset.stopAnimation(), [offset])

  const move = (toValue: number, duration: number, easing: (t: number) => number) =>
    Animated.timing(offset, { toValue, duration, easing, useNativeDriver: NATIVE_DRIVER })
  const slide = (direction: number, turn: () => void) => {
    if (isSliding.current) return
    isSliding.current = true
    move(-direction * distance, 180, Easing.in(Easing.cubic)).start(({ finished }) => {
      if (!finished) return
      turn()
      offset.setValue(direction * distance)
      move(0, 220, Easing.out(Easing.cubic)).start(() => {
        isSliding.current = false
      })
    })
  }
  return { offset, slide }
}
