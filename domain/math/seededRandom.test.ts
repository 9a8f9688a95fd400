/*
 * Pins the hash and the generator to exact numbers, since the same seed must give the same numbers
 * everywhere.
 */
import { fnv1a, seededRandom } from './seededRandom'

test('a seed gives the numbers that every other device gets from it', () => {
  const random = seededRandom('abc')
  expect([random(), random(), random()].map(share => share * 2 ** 32)).toEqual([2354925191, 4188934705, 128379955])
})

test.each([
  ['', 0x811c9dc5],
  ['foobar', 0xbf9cf968],
])('the hash of %j is the published one', (text, hash) => expect(fnv1a(text)).toBe(hash))
