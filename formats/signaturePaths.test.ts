/*
 * Compares the path text of strokes and the measures of fitted signatures with values worked out
 * by hand.
 */
import { fitSignature, strokeOutline, strokePath } from './signaturePaths'

test.each([
  ['no point', [], ''],
  ['a tap', [6, 6], 'M6 6l0.01 0.01'],
  ['two points', [6, 6, 20.25, 6], 'M6 6L20.25 6'],
  ['a curve', [0, 0, 10, 0, 10, 5, 0, 5], 'M0 0Q10 0 10 2.5Q10 5 5 5L0 5'],
])('the middle line of %s', (_, points, path) => expect(strokePath(points)).toBe(path))

// At scale 2 each width equals its half width, so the numbers in the lists are also the cap radii.
// The rested finger has no direction: its length of 0 is replaced by 1, which avoids dividing by
// zero.
test.each([
  ['no point', [], [], ''],
  ['a tap', [6, 6], [2], 'M4 6a2 2 0 1 0 4 0a2 2 0 1 0 -4 0Z'],
  ['a bar that thickens', [0, 5, 10, 5], [1, 3], 'M0 6L10 8A3 3 0 0 0 10 2L0 4A1 1 0 0 0 0 6Z'],
  ['a finger that rested', [5, 5, 5, 5], [1, 1], 'M5 5L5 5A1 1 0 0 0 5 5L5 5A1 1 0 0 0 5 5Z'],
  [
    'a corner',
    [0, 0, 10, 0, 10, 10],
    [1, 1, 1],
    'M0 1Q9.3 0.7 9.1 5.4L9 10A1 1 0 0 0 11 10Q10.7 -0.7 5.4 -0.9L0 -1A1 1 0 0 0 0 1Z',
  ],
])('the outline of %s, twice as thick', (_, points, widths, path) =>
  expect(strokeOutline(points, widths, 2)).toBe(path),
)

const BOX = { height: 44, maxWidth: 150 }

// In the second row the scale is 1 and the pen 2 wide, so the stroke ends at 81 and leaves 19. In
// the third it passes the edge, and the blank stops at 0.
test.each([
  [300, 30, { width: 150, height: 15, evenWidth: 4 }],
  [100, 44, { width: 100, height: 44, evenWidth: 2, blankRight: 19 }],
  [50, 22, { width: 100, height: 44, evenWidth: 1, blankRight: 0 }],
])('a signature of %d by %d keeps its shape and its pen', (w, h, fitted) => {
  expect(fitSignature({ w, h, strokes: [[6, 6, 80, 6]] }, BOX, 2)).toMatchObject(fitted)
})

test('a stroke whose widths are one short is drawn evenly, beside others that are not', () => {
  const stroke = [6, 6, 80, 6]
  const { paths, blankRight } = fitSignature(
    { w: 100, h: 44, strokes: [stroke, stroke], widths: [[9], [2.4, 12]] },
    BOX,
    2,
  )
  expect(paths.map(({ isOutline }) => isOutline)).toEqual([false, true])
  // The last width of 12 is drawn 12 * 2 / 2.4 = 10 wide, so ink reaches 80 + 5 and leaves 15 of
  // 100.
  expect(blankRight).toBeCloseTo(15)
})
