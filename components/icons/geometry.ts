import type { TimelineMotion } from './motions'

/** An icon is a square that stands at `left`, `top` in its parent. It only reads its motion; its host plays it. */
export type IconProps<Motion = TimelineMotion> = {
  motion: Motion
  size: number
  left: number
  top: number
  color: string
}

/** The thickness of a line that stays the same at any size. */
export const LINE_PX = 2

/** Icons whose lines grow with them are drawn on a grid of so many units, with a stroke of `GRID_STROKE`. */
export const GRID = 120
export const GRID_STROKE = 6
/** That stroke for views, in whole px: they round their edges, and would come out of uneven thickness. */
export const strokeAt = (size: number) => Math.max(1, Math.round((GRID_STROKE * size) / GRID))

export type Point = [x: number, y: number]

/** Straight lines from point to point. */
export const pathThrough = (points: Point[]) =>
  `M${points.map(([x, y]) => `${x.toFixed(2)} ${y.toFixed(2)}`).join('L')}`

export const radians = (degrees: number) => (degrees * Math.PI) / 180

/** The scale at which a turned square stays inside its own box. */
export const fitScale = (degrees: number) =>
  1 / (Math.abs(Math.cos(radians(degrees))) + Math.abs(Math.sin(radians(degrees))))
