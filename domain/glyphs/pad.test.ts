/*
 * Checks that strokes are thinned by one common step and kept within the cell's reach.
 */
import { toCell } from './pad'

const stroke = (points: number) => Array.from({ length: points }, (_, at) => [at / 10, 100]).flat()

// 561 points make a step of 3: the long stroke keeps 187 and its end.
test.each([
  [[280], [280]],
  [[281], [141]],
  [
    [560, 1],
    [188, 1],
  ],
  [Array(8).fill(70), Array(8).fill(36)],
])('strokes of %j points keep %j', (drawn, kept) =>
  expect(toCell(drawn.map(stroke), 360).map(({ length }) => length / 2)).toEqual(kept),
)

test('a finger far outside the square stops at the edge of what a glyph may hold', () => {
  expect(toCell([[-200, 120, 900, -36]], 360)).toEqual([[-0.3, 0.333, 1.3, -0.1]])
})
