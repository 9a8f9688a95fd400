/*
 * Turns touches on a view into energy for the liquid it is given. A touch sets two marks: one
 * stays at the first point, the other follows the finger. Each move feeds in the way since the
 * last one, and the release adds a tap's energy if the finger ends near its start.
 */
import { type RefObject, useRef } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { DRAG_GAIN, excite, type Liquid, TAP_ENERGY, TAP_MOVE_THRESHOLD } from './physics'

const claim = () => true
/**
 * Sums both axes: 3 across and 4 down count as 7.
 */
const distance = (from: { pageX: number; pageY: number }, to: { pageX: number; pageY: number }) =>
  Math.abs(to.pageX - from.pageX) + Math.abs(to.pageY - from.pageY)

/** The handlers of a view whose liquid splashes when it is tapped or stirred. */
export function useLiquidTouches(liquid: RefObject<Liquid>) {
  const start = useRef({ pageX: 0, pageY: 0 })
  const last = useRef({ pageX: 0, pageY: 0 })
  return {
    onStartShouldSetResponder: claim,
    onMoveShouldSetResponder: claim,
    onResponderGrant: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      start.current = { pageX, pageY }
      // Moves replace this object rather than change it, so the start stays put.
      last.current = start.current
    },
    onResponderMove: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      excite(liquid.current, distance(last.current, { pageX, pageY }) * DRAG_GAIN)
      last.current = { pageX, pageY }
    },
    onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
      if (distance(start.current, nativeEvent) < TAP_MOVE_THRESHOLD) excite(liquid.current, TAP_ENERGY)
    },
  }
}
