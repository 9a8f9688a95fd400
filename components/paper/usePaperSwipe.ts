import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { useWindowSize } from '@/device/drawing/windowSize'
import { selectionHaptic } from '@/device/system/haptics'
import type { PaperStep } from '@/domain/paper/papers'

const DRAG_PX = 12
const TURNING_PX = 56
const TURNING_PX_PER_MS = 0.5
const SLIDE_SHARE = 0.22
const OUT = { duration: 130, easing: Easing.in(Easing.quad), useNativeDriver: NATIVE_DRIVER }
const IN = { toValue: 0, duration: 200, easing: Easing.out(Easing.cubic), useNativeDriver: NATIVE_DRIVER }

type Owner = { enabled: boolean; onStep: (by: PaperStep) => void }

function createSwipe() {
  /** −1 when the page has slid out to the left, 1 to the right. */
  const slide = new Animated.Value(0)
  let owner: Owner | undefined

  const step = (by: PaperStep) => {
    selectionHaptic()
    Animated.timing(slide, { ...OUT, toValue: -by }).start(({ finished }) => {
      // Also when the next step has cut this one short: each counts.
      owner?.onStep(by)
      if (!finished) return
      slide.setValue(by)
      Animated.timing(slide, IN).start()
    })
  }
  const panHandlers = swipeHandlers({
    onMoveShouldSetPanResponderCapture: (_, { dx, dy, numberActiveTouches }) =>
      !!owner?.enabled && numberActiveTouches === 1 && Math.abs(dx) > Math.max(DRAG_PX, 1.5 * Math.abs(dy)),
    onPanResponderRelease: (_, { dx, vx }) => {
      // A drag is counted from where it was recognised.
      if (Math.abs(dx) + DRAG_PX > TURNING_PX || Math.abs(vx) > TURNING_PX_PER_MS) step((dx || vx) < 0 ? 1 : -1)
    },
  })
  const follow = (latest: Owner) => {
    owner = latest
    return () => {
      owner = undefined
    }
  }
  return { slide, step, panHandlers, follow }
}

/** Turns to the next paper by a swipe to the left, or back. `panHandlers` and `style` go on an `Animated.View`. */
export function usePaperSwipe(enabled: boolean, onStep: Owner['onStep']) {
  const [{ slide, step, panHandlers, follow }] = useState(createSwipe)
  useEffect(() => follow({ enabled, onStep }))
  const reach = SLIDE_SHARE * useWindowSize().width
  const style = {
    opacity: slide.interpolate({ inputRange: [-1, 0, 1], outputRange: [0, 1, 0] }),
    transform: [{ translateX: Animated.multiply(slide, reach) }],
  }
  // A mouse that swipes must not mark the text it passes.
  return { step, panHandlers, style: enabled ? { ...style, userSelect: 'none' as const } : undefined }
}
