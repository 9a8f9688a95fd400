import { path, pen } from '@/data/cardArt/shapes'

/** One wisp, rising from a point. */
export const steam = (x: number, y: number, height: number, color: string, width: number) =>
  path(`M${x} ${y}c${-height / 3} ${-height / 3} ${height / 3} ${(-2 * height) / 3} 0 ${-height}`, pen(color, width))
