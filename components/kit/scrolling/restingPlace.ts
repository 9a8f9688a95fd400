import type { RefObject } from 'react'
import type { View } from 'react-native'

type Watch = {
  firstMs: number
  everyMs: number
  /** How many looks in a row have to find the view where it was. */
  stillLooks: number
  /** By then it counts as resting; a view that isn't drawn by then is given up. */
  latestMs: number
}

/**
 * Tells where in the window a view has come to rest, for example after the page around it has risen into place. Gives
 * what ends the watch.
 */
export function whenResting(
  view: RefObject<View | null>,
  { firstMs, everyMs, stillLooks, latestMs }: Watch,
  onRest: (y: number, height: number) => void,
) {
  const endsAt = Date.now() + latestMs
  let timer = setTimeout(look, firstMs)
  let isOver = false
  let lastY = Number.NaN
  let still = 0

  function look() {
    const isLate = Date.now() >= endsAt
    if (!view.current) {
      if (!isLate) timer = setTimeout(look, everyMs)
      return
    }
    view.current.measureInWindow((_x, y, _width, height) => {
      if (isOver) return
      still = Math.abs(y - lastY) <= 1 ? still + 1 : 0
      lastY = y
      if (still >= stillLooks || isLate) onRest(y, height)
      else timer = setTimeout(look, everyMs)
    })
  }
  return () => {
    isOver = true
    clearTimeout(timer)
  }
}
