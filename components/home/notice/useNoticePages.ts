import { useState } from 'react'
import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { clamp } from '@/domain/math/clamp'
import type { HomeNotice } from '@/domain/records/home/homeNotice'

const DROP_PX = 44
const SLIDE_PX = 56

const run = (value: Animated.Value, toValue: number, duration: number, easing: (t: number) => number) =>
  new Promise(ended =>
    Animated.timing(value, { toValue, duration, easing, useNativeDriver: NATIVE_DRIVER }).start(ended),
  )

function createPageMotion() {
  /** 1 when the page has fallen away. */
  const fall = new Animated.Value(0)
  /** −1 or 1 while the next one waits at a side. */
  const side = new Animated.Value(0)
  const shown = { inputRange: [-1, 0, 1], outputRange: [0, 1, 0] }
  const opacity = Animated.multiply(fall.interpolate(shown), side.interpolate(shown))
  const transform = [
    { translateX: Animated.multiply(side, SLIDE_PX) },
    { translateY: Animated.multiply(fall, DROP_PX) },
  ]
  return { fall, side, motion: { opacity, transform } }
}

/** The notices as they were when the sheet opened, so that an answer moves no page under the finger. */
export function useNoticePages(opened: HomeNotice[]) {
  const [pages, setPages] = useState(opened)
  const [index, setIndex] = useState(0)
  const [isDropping, setDropping] = useState(false)
  const [{ fall, side, motion }] = useState(createPageMotion)

  const turnTo = (page: number) => {
    if (!isDropping) setIndex(clamp(page, 0, pages.length - 1))
  }
  /** Lets the present page fall away, and its neighbour slide in. */
  const drop = async () => {
    setDropping(true)
    await run(fall, 1, 260, Easing.in(Easing.cubic))
    const wasLast = index === pages.length - 1
    setPages(pages.filter((_, at) => at !== index))
    setIndex(wasLast ? index - 1 : index)
    side.setValue(wasLast ? -1 : 1)
    fall.setValue(0)
    await run(side, 0, 340, Easing.out(Easing.cubic))
    setDropping(false)
  }
  return { pages, index, turnTo, drop, isDropping, motion }
}
