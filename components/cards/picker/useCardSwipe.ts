import { useEffect, useState } from 'react'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { swipeDirection } from '@/domain/cards/picking'
import type { Direction } from './useCardSlide'

const DRAG_PX = 18
const ASTRAY_PX = 16

type OnSwipe = ((direction: Direction) => void) | undefined

function createSwipe() {
  let onSwipe: OnSwipe
  let isAstray = false
  /** A drag is counted anew from where it was recognised: this is the way before. */
  let lead = 0
  const panHandlers = swipeHandlers({
    onStartShouldSetPanResponderCapture: () => {
      isAstray = false
      return false
    },
    onMoveShouldSetPanResponderCapture: (_, { dx, dy, numberActiveTouches }) => {
      lead = dx
      isAstray ||= Math.abs(dy) > ASTRAY_PX && Math.abs(dx) <= DRAG_PX
      return !!onSwipe && !isAstray && numberActiveTouches === 1 && Math.abs(dx) > DRAG_PX
    },
    onPanResponderRelease: (_, { dx, vx }) => {
      const direction = swipeDirection(lead + dx, vx * 1000)
      if (direction) onSwipe?.(direction)
    },
  })
  const follow = (latest: OnSwipe) => {
    onSwipe = latest
  }
  return { panHandlers, follow }
}

/** The handlers of a view that is swiped sideways. Without `onSwipe` every touch is left to what lies within. */
export function useCardSwipe(onSwipe: OnSwipe) {
  const [{ panHandlers, follow }] = useState(createSwipe)
  useEffect(() => follow(onSwipe))
  return panHandlers
}
