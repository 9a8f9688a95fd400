import type { ViewStyle } from 'react-native'
import type * as phone from './draggable'

const ARROWS: Record<string, [right: number, down: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
}
const ZOOMS: Record<string, number> = { '+': 1.25, '=': 1.25, '-': 0.8 }
const ZOOM_PER_PX = 0.002

// A mouse that drags must not mark the texts it passes, nor fingers move the page.
const style: ViewStyle & { userSelect: string; touchAction: string } = { userSelect: 'none', touchAction: 'none' }

export const DRAGGABLE: typeof phone.DRAGGABLE = style

export const assistDragging: typeof phone.assistDragging = (view, { onArrow, onZoom }) => {
  // In a browser a view is an element of the page.
  if (!(view instanceof HTMLElement)) return () => {}
  Object.assign(view.style, style)
  const ended = new AbortController()
  const { signal } = ended
  const press = (event: KeyboardEvent) => {
    const arrow = ARROWS[event.key]
    const zoom = ZOOMS[event.key]
    // A video moves within itself by these keys.
    if (event.target instanceof HTMLMediaElement || event.ctrlKey || event.metaKey) return
    if (arrow) onArrow(...arrow)
    else if (zoom && onZoom) onZoom(zoom)
    else return
    event.preventDefault()
  }
  view.addEventListener('keydown', press, { signal })
  if (onZoom) {
    const roll = (event: WheelEvent) => {
      event.preventDefault()
      onZoom(Math.exp(-event.deltaY * ZOOM_PER_PX))
    }
    view.addEventListener('wheel', roll, { signal, passive: false })
  }
  return () => ended.abort()
}
