/*
 * Checks that the last method moves to the front while the others keep their order.
 */
import { waysIn } from './waysIn'

test.each([
  [null, ['phone', 'email', 'google']],
  ['phone', ['phone', 'email', 'google']],
  ['email', ['email', 'phone', 'google']],
  ['google', ['google', 'phone', 'email']],
] as const)('after %s', (last, order) => expect(waysIn(last)).toEqual(order))
