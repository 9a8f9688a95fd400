import type { View } from 'react-native'
import { windowSize } from './windowSize'

const LOOK_MS = 400

/**
 * Tells whether a view lies within the window, with at least that share of its height, at first and whenever it
 * changes. Gives the function that ends it.
 */
export function watchOnScreen(view: View, onChange: (isOnScreen: boolean) => void, leastShare = 0): () => void {
  let known: boolean | null = null
  const look = () =>
    view.measureInWindow((x, y, width, height) => {
      const window = windowSize()
      const shown = Math.min(y + height, window.height) - Math.max(y, 0)
      const isOutside =
        x >= window.width || x + width <= 0 || y >= window.height || y + height <= 0 || shown < height * leastShare
      // Without a size it has not been laid out yet, and may be about to appear.
      const isOnScreen = width === 0 || !isOutside
      if (isOnScreen !== known) onChange(isOnScreen)
      known = isOnScreen
    })
  look()
  const timer = setInterval(look, LOOK_MS)
  return () => clearInterval(timer)
}
