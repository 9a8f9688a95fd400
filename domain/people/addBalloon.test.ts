/*
 * Checks the daily decision on both sides of its limits.
 */
import { decideAddBalloon } from './addBalloon'

const first = '2026-1-28'
const last = '2026-2-1'

// Day keys carry no leading zeros. From 2026-1-28 to 2026-2-3 are 6 days, still under 7, and to
// 2026-2-4 are 7, where a press ends it.
test.each([
  ['a fresh install', {}, '2026-1-28', true],
  ['pressed before it was ever shown', { pressed: true }, '2026-1-28', true],
  ['shown today', { first, last: first }, '2026-1-28', false],
  ['the next day', { first, last: first }, '2026-1-29', true],
  ['pressed, the seventh day, in the next month', { first, last, pressed: true }, '2026-2-3', true],
  ['pressed, the eighth day', { first, last, pressed: true }, '2026-2-4', false],
  ['never pressed, the eighth day', { first, last }, '2026-2-4', true],
])('%s', (_, record, today, shows) => expect(decideAddBalloon(record, today)).toBe(shows))
