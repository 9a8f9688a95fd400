/** A signature as drawn: a box and one flat list of points (x0, y0, x1, y1, …) for each stroke. */
export type Signature = {
  w: number
  h: number
  strokes: number[][]
  /** One pen width per point, parallel to `strokes`; strokes without a matching list are drawn evenly. */
  widths?: number[][]
}

export const SIG_MAX_STROKES = 40
export const SIG_MAX_POINTS = 3800
