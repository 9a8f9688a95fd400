/*
 * Lets one finger turn a card sideways or pull it down until it closes. The drag is built once per
 * mounted viewer and keeps its animated values and direction outside React's state; only the
 * turned side comes back as state. After each render the hook hands it the newest width and
 * `onClose`, so the long-lived handlers don't work with old ones.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { createTurning } from '@/components/kit/motion/turning'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { windowSize } from '@/device/drawing/windowSize'

const PERSPECTIVE = 1400
const DRAG_PX = 8
/**
 * Either is enough on release: more than 110 px down, or faster than 0.9 px per ms.
 */
const CLOSING_PX = 110
const CLOSING_PX_PER_MS = 0.9
const LEAVE = { duration: 180, easing: Easing.out(Easing.cubic), useNativeDriver: NATIVE_DRIVER }

type Viewer = {
  /** The card's width: a drag of that length makes half a turn. */
  side: number
  onClose: () => void
}

function createDrag(first: Viewer, onTurn: (isBack: boolean) => void) {
  const turning = createTurning(PERSPECTIVE, onTurn)
  const drop = new Animated.Value(0)
  let viewer = first
  let isSideways = false

  const springBack = () => Animated.spring(drop, { toValue: 0, bounciness: 6, useNativeDriver: NATIVE_DRIVER }).start()
  const leave = () => Animated.timing(drop, { toValue: windowSize().height, ...LEAVE }).start(() => viewer.onClose())

  const panHandlers = swipeHandlers({
    onMoveShouldSetPanResponder: ({ nativeEvent: { touches } }, { dx, dy }) => {
      // Two fingers are left to others, such as a pinch, and a move under 8 px may still be a tap.
      if (touches.length !== 1 || Math.max(Math.abs(dx), Math.abs(dy)) < DRAG_PX) return false
      // The direction is settled here, before the grant, and the later handlers go by it even if
      // the finger bends its way. An exact diagonal counts as vertical.
      isSideways = Math.abs(dx) > Math.abs(dy)
      return isSideways || dy > 0
    },
    onPanResponderGrant: () => isSideways && turning.stop(),
    onPanResponderMove: (_, { dx, dy }) =>
      isSideways ? turning.pull(dx / viewer.side) : drop.setValue(Math.max(0, dy)),
    onPanResponderRelease: (_, { dx, dy, vx, vy }) => {
      // Speed comes in px per ms and is passed on in half turns per second: 0.5 on a card of 420
      // gives 1000 × 0.5 / 420, about 1.19.
      if (isSideways) turning.release(dx / viewer.side, (1000 * vx) / viewer.side)
      else if (dy > CLOSING_PX || vy > CLOSING_PX_PER_MS) leave()
      else springBack()
    },
    // A drag taken away by something else never closes the viewer, however far it had gone.
    onPanResponderTerminate: () => (isSideways ? turning.release(0, 0) : springBack()),
  })
  const follow = (latest: Viewer) => {
    viewer = latest
  }
  return { turning, drop, panHandlers, follow }
}

/** A card that one finger turns sideways, or pulls down and away. */
export function useViewerDrag(viewer: Viewer) {
  const [isFlipped, setFlipped] = useState(false)
  const [{ follow, ...drag }] = useState(() => createDrag(viewer, setFlipped))
  // Without a dependency list this runs after every render, which keeps `viewer` current.
  useEffect(() => follow(viewer))
  return { isFlipped, ...drag }
}
