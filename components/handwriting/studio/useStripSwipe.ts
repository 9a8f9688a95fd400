/*
 * Turns sideways drags into page turns of a strip. One swipe object lives as long as the component
 * and keeps the newest strip, which an effect hands it after each render. A drag shifts
 * `position`, counted in pages; a release springs it back or reports a new index through `onTurn`.
 * The slide to that page starts only once the owner renders with the new index.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'

const DRAG_PX = 10
const GIVE_UP_DOWN_PX = 14
const TURNING_SHARE = 0.2
const TURNING_PX_PER_MS = 0.6
const GIVE_AT_THE_ENDS = 0.25
const SLIDE = { duration: 300, easing: Easing.out(Easing.cubic), useNativeDriver: NATIVE_DRIVER }

type Strip = { index: number; count: number; width: number; onTurn: (index: number) => void }

function createSwipe(first: Strip) {
  let strip = first
  /** Which page is in view; fractions lie between two. */
  const position = new Animated.Value(first.index)
  const pageAfter = (step: number) => clamp(strip.index + step, 0, strip.count - 1)
  const springBack = () =>
    Animated.spring(position, { toValue: strip.index, bounciness: 6, useNativeDriver: NATIVE_DRIVER }).start()

  const panHandlers = swipeHandlers({
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.abs(dx) > DRAG_PX && Math.abs(dy) < GIVE_UP_DOWN_PX,
    onPanResponderMove: (_, { dx }) => {
      // A pull to the right brings the earlier page, hence the minus. With width 400, index 0 and
      // dx 100, the position becomes -0.0625 instead of -0.25.
      const isAtEnd = pageAfter(-Math.sign(dx)) === strip.index
      position.setValue(strip.index - ((isAtEnd ? GIVE_AT_THE_ENDS : 1) * dx) / strip.width)
    },
    onPanResponderRelease: (_, { dx, vx }) => {
      const isFar = Math.abs(dx) > TURNING_SHARE * strip.width
      const next = isFar || Math.abs(vx) > TURNING_PX_PER_MS ? pageAfter(-Math.sign(isFar ? dx : vx)) : strip.index
      if (next === strip.index) return springBack()
      tapHaptic()
      strip.onTurn(next)
    },
    onPanResponderTerminate: springBack,
  })
  const follow = (latest: Strip) => {
    // Compared before `strip` is replaced, or the change of index would go unseen.
    if (latest.index !== strip.index) Animated.timing(position, { ...SLIDE, toValue: latest.index }).start()
    strip = latest
  }
  return { position, panHandlers, follow }
}

/** Pages side by side, of which one is in view and a finger pulls in the next. */
export function useStripSwipe(strip: Strip) {
  const [{ position, panHandlers, follow }] = useState(() => createSwipe(strip))
  useEffect(() => follow(strip))
  return { panHandlers, style: { transform: [{ translateX: Animated.multiply(position, -strip.width) }] } }
}
