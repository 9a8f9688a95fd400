import type { ViewStyle } from 'react-native'
import type * as phone from './pinchable'

// A browser would enlarge the whole page.
const style: ViewStyle & { touchAction: string } = { touchAction: 'pan-x pan-y' }

export const PINCHABLE: typeof phone.PINCHABLE = style

const SPREAD_PER_PX = 0.01
const REST_MS = 250

// It arrives as a wheel with the Ctrl key, and has no end but that it rests. Any other wheel scrolls as ever.
export const watchTouchpadPinch: typeof phone.watchTouchpadPinch = (view, onStep) => {
  if (!(view instanceof HTMLElement)) return () => {}
  let distance: number | null = null
  let resting: ReturnType<typeof setTimeout> | undefined
  const roll = (event: WheelEvent) => {
    if (!event.ctrlKey) return
    event.preventDefault()
    const at = { x: event.clientX, y: event.clientY }
    if (distance === null) onStep({ ...at, distance: 1 })
    distance = Math.max(1, (distance ?? 1) * Math.exp(-event.deltaY * SPREAD_PER_PX))
    onStep({ ...at, distance })
    clearTimeout(resting)
    resting = setTimeout(() => {
      distance = null
      onStep(null)
    }, REST_MS)
  }
  view.addEventListener('wheel', roll, { passive: false })
  return () => {
    view.removeEventListener('wheel', roll)
    clearTimeout(resting)
  }
}
