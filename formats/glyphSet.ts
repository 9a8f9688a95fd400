/** The writer's own hand: for each Hangul letter, digit or mark the strokes it was written with, in a unit cell. */
export type GlyphSet = {
  v: 1
  glyphs: Record<string, { strokes: number[][] }>
}
