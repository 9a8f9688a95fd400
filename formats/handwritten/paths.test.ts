/*
 * Pins the exact path text for strokes and ribbons of one to three points.
 */
import { handwrittenRibbonPath, handwrittenStrokePath } from './paths'

test.each([
  [[10, 20], 'M10 20l0.01 0'],
  [[0, 0, 5, 5], 'M0 0L5 5'],
  [[0, 0, 10, 10, 21, 0], 'M0 0Q10 10 16 5L21 0'],
])('the line through %j', (points, path) => expect(handwrittenStrokePath(points)).toBe(path))

// Widths are in tenths and halved, so 200 gives a half width of 10. One width for two points gives
// null.
test.each([
  [[100, 100], [30], 'M98.5 100a1.5 1.5 0 1 0 3 0a1.5 1.5 0 1 0 -3 0Z'],
  [
    [0, 0, 100, 0],
    [200, 40],
    'M0 10L100 2L101 1.7L101.7 1L102 0L101.7 -1L101 -1.7L100 -2L0 -10L-5 -8.7L-8.7 -5L-10 0L-8.7 5L-5 8.7Z',
  ],
  [[0, 0, 100, 0], [30], null],
])('the ribbon along %j with widths %j', (points, widths, path) => {
  expect(handwrittenRibbonPath(points, widths)).toBe(path)
})
