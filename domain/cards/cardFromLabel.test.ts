/*
 * Checks the sender's label with its Korean particle: the name is trimmed before its length
 * chooses the form, and `isSelf` gives 내가 whatever the name is.
 */
import { cardFromLabel } from './cardFromLabel'

test.each([
  ['민준', '민준이가'],
  [' 지우 ', '지우가'],
  ['미나', '미나가'],
  ['김민준', '김민준님이'],
  ['선생님', '선생님이'],
  ['어머니', '어머니가'],
  ['아들', '아들이'],
  ['형님', '형님이'],
  ['김씨', '김씨가'],
  ['나', '내가'],
  [' ', ''],
  [null, ''],
])('a card from %p', (name, label) => {
  expect(cardFromLabel(name)).toBe(label)
  expect(cardFromLabel(name, true)).toBe('내가')
})
