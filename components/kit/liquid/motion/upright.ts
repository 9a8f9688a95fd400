import { isTabletSize } from '@/components/kit/scale'
import { windowSize } from '@/device/drawing/windowSize'
import { wrapDelta } from './physics'

const FLAT_BELOW = 2.5
const NEAR_OTHER = 0.6
const FAR_FROM_CURRENT = 0.95

/** Where gravity points while the screen's picture stands upright; it stays while the device lies flat. */
let upright = 0
let layout: { width: number; height: number } | null = null

/** Tells the size of the app's root view, which a split screen makes smaller than the window. */
export const setLayoutSize = (width: number, height: number) => {
  if (width > 0 && height > 0) layout = { width, height }
}

const apart = (a: number, b: number) => Math.abs(wrapDelta(a - b))

/** A tablet or a phone held sideways can stand either way round; a phone held upright only one. */
function possibleUprights() {
  const { width, height } = layout ?? windowSize()
  if (width > height) return [Math.PI / 2, -Math.PI / 2]
  return isTabletSize(width, height) ? [0, Math.PI] : [0]
}

/** How far the device is turned from upright, in radians, by its reading with gravity. */
export function uprightAngle({ x, y }: { x: number; y: number }): number {
  const down = Math.atan2(x, -y)
  const flat = Math.hypot(x, y) < FLAT_BELOW
  const candidates = possibleUprights()
  if (!candidates.some(candidate => apart(candidate, upright) < 0.01)) {
    const reference = flat ? upright : down
    upright = candidates.reduce((best, next) => (apart(next, reference) < apart(best, reference) ? next : best))
  } else if (!flat) {
    const other = candidates.find(candidate => apart(candidate, upright) >= 0.01)
    if (other !== undefined && apart(down, other) < NEAR_OTHER && apart(down, upright) > FAR_FROM_CURRENT)
      upright = other
  }
  return wrapDelta(down - upright)
}
