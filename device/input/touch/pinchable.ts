import type { View, ViewStyle } from 'react-native'

/** For a view that two fingers enlarge, while one still scrolls the page. */
export const PINCHABLE: ViewStyle = {}

/** Where the pointer is, and how far apart the fingers are, as a share of how they began. */
type TouchpadPinch = { x: number; y: number; distance: number }

/** Tells each step of two fingers that spread on a touchpad, then null. Gives the function that ends it. */
export function watchTouchpadPinch(_view: View, _onStep: (pinch: TouchpadPinch | null) => void): () => void {
  // A phone has none.
  return () => {}
}
