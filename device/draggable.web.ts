import type * as phone from './draggable'

const ARROWS: Record<string, [right: number, down: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
}

export const assistDragging: typeof phone.assistDragging = (view, onArrow) => {
  // In a browser a view is an element of the page.
  if (!(view instanceof HTMLElement)) return () => {}
  // A mouse that drags must not mark the texts it passes.
  view.style.userSelect = 'none'
  const press = (event: KeyboardEvent) => {
    const arrow = ARROWS[event.key]
    if (!arrow) return
    event.preventDefault()
    onArrow(...arrow)
  }
  view.addEventListener('keydown', press)
  return () => view.removeEventListener('keydown', press)
}
