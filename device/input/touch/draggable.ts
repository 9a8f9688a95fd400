import type { View, ViewStyle } from 'react-native'

/** For a view that keeps every touch to itself. */
export const DRAGGABLE: ViewStyle = {}

export type Steps = {
  /** The arrow keys, from −1 to 1. */
  onArrow: (right: number, down: number) => void
  /** The mouse wheel, the + and − keys, and two fingers on a touchpad. */
  onZoom?: (factor: number) => void
}

/** What a browser needs for a view that is dragged or pinched. Gives the function that ends it. */
export function assistDragging(_view: View, _steps: Steps): () => void {
  // Fingers need no help, and screen readers step by actions of their own.
  return () => {}
}
