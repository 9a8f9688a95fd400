/*
 * Turns the touches of one finger into two animated values, the page position and the drop
 * downwards. A touch is undecided until it has moved far enough, then keeps its way until it ends.
 * The release only names a page to the owner, which has to call turnTo itself; a pull down slides
 * the pages out first and calls onClose afterwards.
 */
import { useRef, useState } from 'react'
import { Animated, type GestureResponderEvent } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { useWindowSize } from '@/device/drawing/windowSize'
import { ignoreDragClick } from '@/device/input/touch/dragClick'
import { clamp } from '@/domain/math/clamp'

const DRAG_PX = 8
const CLOSING_PX = 120
const CLOSING_PX_PER_MS = 0.5
const TURNING_PX_PER_MS = 0.3
/** A finger that has rested so long before it lifts doesn't flick. */
const REST_MS = 100
const LEAVE_MS = 200
/** A browser's window fades away with the pages in it, and may be opened again meanwhile. */
const FADE_MS = 300

type Owner = {
  count: number
  startAt: number
  /** A finger begins to pull the pages. */
  onPull?: () => void
  /** A finger has left them nearest to this one. */
  onPage: (index: number) => void
  onTap?: (x: number, y: number) => void
  /** They have been swiped down, out of the window. */
  onClose: () => void
}

/** Pages of the window's width that one finger pulls sideways, or down to close them. */
export function useViewerSwipe({ count, startAt, onPull, onPage, onTap, onClose }: Owner) {
  const { width, height } = useWindowSize()
  /** Which page fills the window; fractions lie between two. */
  const [position] = useState(() => new Animated.Value(startAt))
  const [drop] = useState(() => new Animated.Value(0))
  // Refs, because the handlers read and change these between renders. x and y are where the touch
  // began, but x is set anew when a sideways pull starts.
  const touch = useRef({ x: 0, y: 0, startedAt: 0, way: '', pulledFrom: startAt })
  const lastMove = useRef({ x: 0, at: 0, speed: 0 })

  const turnTo = (index: number) =>
    Animated.spring(position, {
      toValue: index,
      speed: 18,
      bounciness: 0,
      overshootClamping: true,
      useNativeDriver: NATIVE_DRIVER,
    }).start()
  const springBack = (bounciness?: number) =>
    Animated.spring(drop, { toValue: 0, bounciness, useNativeDriver: NATIVE_DRIVER }).start()
  const leave = () =>
    Animated.timing(drop, { toValue: height, duration: LEAVE_MS, useNativeDriver: NATIVE_DRIVER }).start(
      ({ finished }) => {
        if (!finished) return
        onClose()
        setTimeout(() => drop.setValue(0), FADE_MS)
      },
    )
  // Pulling left leads to later pages: in a window 400 wide, dx of -100 from page 1 gives 1.25.
  const pulledTo = (dx: number) => clamp(touch.current.pulledFrom - dx / width, 0, count - 1)

  const begin = (pageX: number, dx: number, dy: number) => {
    // Down must clearly win: 10 down with 6 across goes down (10 > 9), 12 down with 10 across goes
    // sideways. An upward move takes this way too, but draws nothing and springs back.
    if (Math.abs(dy) > DRAG_PX && Math.abs(dy) > 1.5 * Math.abs(dx)) touch.current.way = 'down'
    else if (Math.abs(dx) > DRAG_PX) {
      // Measured from here on, so that the page doesn't jump by the pixels spent on deciding.
      Object.assign(touch.current, { x: pageX, way: 'sideways' })
      onPull?.()
      position.stopAnimation(at => {
        touch.current.pulledFrom = at
      })
    }
  }
  return {
    position,
    drop,
    turnTo,
    handlers: {
      onStartShouldSetResponder: () => true,
      onResponderGrant: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        Object.assign(touch.current, { x: pageX, y: pageY, startedAt: Date.now(), way: '' })
      },
      onResponderMove: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        const { x, y, way } = touch.current
        const last = lastMove.current
        const at = Date.now()
        lastMove.current = { x: pageX, at, speed: (pageX - last.x) / Math.max(1, at - last.at) }
        if (!way) begin(pageX, pageX - x, pageY - y)
        else if (way === 'sideways') position.setValue(pulledTo(pageX - x))
        else if (pageY > y) drop.setValue(pageY - y)
      },
      onResponderRelease: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        const { x, y, startedAt, way } = touch.current
        if (!way) return onTap?.(pageX, pageY)
        ignoreDragClick()
        if (way === 'sideways') {
          const { at, speed } = lastMove.current
          const page = pulledTo(pageX - x)
          // No moves arrive while a finger rests, so an old speed mustn't count. From 1.25 a slow
          // release gives page 1, a flick to the left page 2.
          if (Math.abs(speed) < TURNING_PX_PER_MS || Date.now() - at > REST_MS) onPage(Math.round(page))
          else onPage(speed < 0 ? Math.ceil(page) : Math.floor(page))
          return
        }
        const dy = pageY - y
        // This speed is the mean of the whole touch: 60 px in 100 ms closes, in 300 ms it springs
        // back.
        if (dy > CLOSING_PX || dy / Math.max(1, Date.now() - startedAt) > CLOSING_PX_PER_MS) leave()
        else springBack(6)
      },
      onResponderTerminate: () => {
        const { way, pulledFrom } = touch.current
        // A touch taken away turns no page.
        if (way === 'sideways') onPage(Math.round(pulledFrom))
        if (way === 'down') springBack()
      },
    },
  }
}
