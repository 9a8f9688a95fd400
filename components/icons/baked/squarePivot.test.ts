/*
 * Checks `squarePivot` on a square of side 36 at several levels and tilts, including a level above
 * 1, which counts as full.
 */
import { squarePivot } from './squarePivot'

test.each([
  ['half full, through the centre at any angle', 0.5, 1, 18, 18],
  ['upright', 0.2, 0, 18, 28.8],
  ['on its side, a strip along the left', 0.2, Math.PI / 2, 7.2, 18],
  ['a little, in one corner', 0.02, Math.PI / 4, 3.6, 32.4],
  ['all but that corner', 0.98, Math.PI / 4, 32.4, 3.6],
  ['empty', 0, 0, 18, 36],
  ['more than full', 1.2, 0, 18, 0],
])('%s', (_, level, angle, x, y) =>
  expect(squarePivot(36, level, angle)).toEqual({ x: expect.closeTo(x), y: expect.closeTo(y) }),
)
