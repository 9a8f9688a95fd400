import { clamp } from '@/domain/math/clamp'
import { pointsOf } from '@/formats/flatPoints'
import { CELL_REACH } from '@/formats/glyphSet'

// Between the square that a glyph is written in and the unit cell that it is kept in.

/** Below what a glyph may have, since every stroke keeps its ends. */
const GLYPH_POINT_BUDGET = 280

/** Whatever the finger did, the result is a glyph that can be saved. */
export function toCell(strokes: number[][], side: number): number[][] {
  const step = Math.ceil(strokes.flat().length / 2 / GLYPH_POINT_BUDGET)
  const inCell = (px: number) => clamp(Math.round((px / side) * 1000) / 1000, CELL_REACH.min, CELL_REACH.max)
  return strokes.map(stroke =>
    pointsOf(stroke)
      .filter((_, at, points) => at % step === 0 || at === points.length - 1)
      .flatMap(({ x, y }) => [inCell(x), inCell(y)]),
  )
}

export const toPx = (strokes: number[][], side: number) => strokes.map(stroke => stroke.map(value => value * side))
