/*
 * Checks how high a box is placed between two edges.
 */
import { raisedCentre } from './BottleAndLogo'

// Halfway is 250 in the first case, less a tenth of 500 is 200. In the second, 120 less 30 would
// lie above the top edge, so 100 is expected.
test.each([
  ['in the middle, raised by a tenth', 100, 600, 200, 200],
  ['as high as it gets', 100, 400, 260, 100],
])('%s', (_, top, bottom, height, expected) => expect(raisedCentre(top, bottom, height)).toBe(expected))
