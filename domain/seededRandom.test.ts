/*
 * Pins the first three numbers of one seed, scaled up to whole 32-bit values.
 */
import { seededRandom } from './seededRandom'

test('a seed gives the numbers that every other device gets from it', () => {
  const random = seededRandom('abc')
  expect([random(), random(), random()].map(share => share * 2 ** 32)).toEqual([2354925191, 4188934705, 128379955])
})
