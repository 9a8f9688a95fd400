import { BOTTLE_OUTLINE } from '@/data/bottleOutline'
import { clamp } from '@/domain/math/clamp'

const EMPTY_Y = 332
const FULL_HEIGHT = 233
export const BOTTLE_CENTER_X = 130
/** The surface is measured from this height of the bottle's axis. */
const CENTER_Y = 205
const REACH = 400
/** After these the surface lies within a hundredth of a px. */
const HALVINGS = 16

/** The outline without the points that lie straight between their neighbours: the same area for a third of the work. */
const CORNERS = BOTTLE_OUTLINE.filter(([x, y], i) => {
  const [fromX, fromY] = BOTTLE_OUTLINE.at(i - 1) ?? [x, y]
  const [toX, toY] = BOTTLE_OUTLINE[(i + 1) % BOTTLE_OUTLINE.length] ?? [x, y]
  return (x - fromX) * (toY - y) !== (toX - x) * (y - fromY)
})
const FLOOR_Y = Math.max(...CORNERS.map(([, y]) => y))

/** The y of the flat surface at a level from 0 to 1. */
export const fillYOf = (level: number) => EMPTY_Y - clamp(level, 0, 1) * FULL_HEIGHT

/**
 * The area of the bottle on the side of a line that its unit normal points to; `c` is how far the line lies from 0, 0.
 * Corners are measured from the line itself: what closes the cut shape runs along it and adds nothing.
 */
function areaOnSide(nx: number, ny: number, c: number) {
  let doubled = 0
  const [lastX, lastY] = CORNERS[CORNERS.length - 1] ?? [0, 0]
  let along = lastY * nx - lastX * ny
  let inside = lastX * nx + lastY * ny - c
  for (const corner of CORNERS) {
    // Unpacked by a pattern, each corner costs more than all that is reckoned with it.
    const x = corner[0]
    const y = corner[1]
    const nextAlong = y * nx - x * ny
    const nextInside = x * nx + y * ny - c
    if (inside >= 0 || nextInside >= 0) {
      const cross = along * nextInside - nextAlong * inside
      if (nextInside < 0) doubled += (cross * inside) / (inside - nextInside)
      else if (inside < 0) doubled += (cross * nextInside) / (nextInside - inside)
      else doubled += cross
    }
    along = nextAlong
    inside = nextInside
  }
  return Math.abs(doubled) / 2
}

/** The point to turn a level surface about, so that the bottle holds as much liquid as when it stands upright. */
export function liquidPivot(levelY: number, angle: number) {
  if (angle === 0) return { x: BOTTLE_CENTER_X, y: Math.min(levelY, FLOOR_Y) }
  const amount = areaOnSide(0, 1, levelY)
  const nx = -Math.sin(angle)
  const ny = Math.cos(angle)
  let low = -REACH
  let high = REACH
  for (let i = 0; i < HALVINGS; i++) {
    const middle = (low + high) / 2
    if (areaOnSide(nx, ny, middle) > amount) low = middle
    else high = middle
  }
  const distance = (low + high) / 2 - (BOTTLE_CENTER_X * nx + CENTER_Y * ny)
  return { x: BOTTLE_CENTER_X + distance * nx, y: CENTER_Y + distance * ny }
}
