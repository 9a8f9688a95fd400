import { Animated } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

/** Of a tab's width, on either side of the pill. */
const MARGIN = 0.1
const SETTLED_MS = 800

const LEADING = { stiffness: 380, damping: 24, mass: 1 }
const TRAILING = { stiffness: 190, damping: 22, mass: 1 }

const spring = (edge: Animated.Value, toValue: number, pull: typeof LEADING) =>
  Animated.spring(edge, { toValue, ...pull, useNativeDriver: NATIVE_DRIVER }).start()

/** The tab that is shown, the width of each, and where the first begins. */
type Tabs = { focused: number; slot: number; start: number }

/** Moves the two edges of the pill. The one in front is quicker, so that the pill stretches and then catches up. */
export function createPillMotion() {
  const left = new Animated.Value(0)
  const right = new Animated.Value(0)
  let tabs: Tabs = { focused: 0, slot: 0, start: 0 }
  let target = 0
  let settling: ReturnType<typeof setTimeout> | undefined

  const leftOf = (tab: number) => tabs.start + (tab + MARGIN) * tabs.slot
  const rightOf = (tab: number) => tabs.start + (tab + 1 - MARGIN) * tabs.slot

  const jump = () => {
    clearTimeout(settling)
    target = tabs.focused
    left.setValue(leftOf(target))
    right.setValue(rightOf(target))
  }
  const glideTo = (tab: number) => {
    if (tab === target) return
    const isRightwards = tab > target
    target = tab
    spring(left, leftOf(tab), isRightwards ? TRAILING : LEADING)
    spring(right, rightOf(tab), isRightwards ? LEADING : TRAILING)
    clearTimeout(settling)
    // A press may have led elsewhere than to the tab pressed.
    settling = setTimeout(() => (target === tabs.focused ? jump() : glideTo(tabs.focused)), SETTLED_MS)
  }

  return {
    left,
    right,
    glideTo,
    follow: (latest: Tabs) => {
      const isResized = latest.slot !== tabs.slot || latest.start !== tabs.start
      tabs = latest
      if (isResized) jump()
      else glideTo(latest.focused)
    },
    stop: () => clearTimeout(settling),
  }
}

export const pillWidth = (slot: number) => slot * (1 - 2 * MARGIN)
