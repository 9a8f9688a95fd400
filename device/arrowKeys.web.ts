/*
 * Turns arrow keys pressed in a view into steps of one, right and down being positive, until the
 * returned function removes the listener.
 */
import type * as phone from './arrowKeys'

const ARROWS: Record<string, [right: number, down: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
}

export const watchArrowKeys: typeof phone.watchArrowKeys = (view, onArrow) => {
  const press = (event: KeyboardEvent) => {
    const arrow = ARROWS[event.key]
    if (!arrow) return
    // Otherwise the browser would also scroll by the same key.
    event.preventDefault()
    onArrow(...arrow)
  }
  // In a browser a view is an element of the page.
  if (!(view instanceof HTMLElement)) return () => {}
  view.addEventListener('keydown', press)
  return () => view.removeEventListener('keydown', press)
}
