/*
 * Checks the heights of the balance trend and the outline of its area while it grows.
 */
import { trendHeights, trendPolygon } from './ledgerChart'

test.each([
  ['no balance', [0, 0], [66, 66]],
  ['one that stays', [50, 50], [126, 126]],
  ['a small change of a large one', [1000, 1020], [33, 126]],
  ['one from nothing', [0, 10, 20], [0, 63, 126]],
])('the trend of %s', (_, balances, heights) => expect(trendHeights(balances).map(Math.round)).toEqual(heights))

// At 525 ms, 1.5 steps of 350, the second point is half through its time; eased to 0.875, its 80
// px become 70, drawn at 132 - 70 = 62.
test.each([
  [0, '0,132 0,132 50,132'],
  [525, '0,132 0,122 50,62 100,132'],
  [Number.POSITIVE_INFINITY, '0,132 0,122 50,52 100,102 100,132'],
])('after %d ms the area has grown from the left', (elapsedMs, points) =>
  expect(trendPolygon([10, 80, 30], 100, elapsedMs)).toBe(points),
)
