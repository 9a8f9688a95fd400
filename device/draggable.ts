import type { View } from 'react-native'

/** What a browser needs for a view that is dragged: steps by the arrow keys, from −1 to 1. Gives the function that ends it. */
export function assistDragging(_view: View, _onArrow: (right: number, down: number) => void): () => void {
  // A finger needs no help, and screen readers step by actions of their own.
  return () => {}
}
