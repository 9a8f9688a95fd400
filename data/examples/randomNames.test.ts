/*
 * Checks the number and form of the example names, and which ones come first.
 */
import { RANDOM_NAMES } from './randomNames'

test('There are 300 different names of two syllables', () => {
  expect(new Set(RANDOM_NAMES.filter(name => /^[가-힣]{2}$/.test(name))).size).toBe(300)
  // With 300 different names of two syllables found above, a total of 300 leaves no room for a
  // repeat or a name of another length.
  expect(RANDOM_NAMES).toHaveLength(300)
  expect(RANDOM_NAMES.slice(0, 4)).toEqual(['민준', '서준', '도윤', '하준'])
})
