export type Point = { x: number; y: number }

/** The points of a stroke, which is stored as x0, y0, x1, y1, … */
export const pointsOf = (flat: readonly number[]): Point[] =>
  Array.from({ length: Math.floor(flat.length / 2) }, (_, i) => ({ x: flat[2 * i] ?? 0, y: flat[2 * i + 1] ?? 0 }))
