import type { View } from 'react-native'

/** Calls back with −1 or 1 for the arrow keys pressed while a view has the focus. Gives the function that ends it. */
export function watchArrowKeys(_view: View, _onArrow: (right: number, down: number) => void): () => void {
  // Phones have no arrow keys; their screen readers step by actions of their own.
  return () => {}
}
