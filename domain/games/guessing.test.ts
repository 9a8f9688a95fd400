/*
 * Checks that wrong guesses uncover leading syllables one by one but leave the last hidden.
 */
import { NOT_GUESSED, revealedOf } from './guessing'

test.each([
  ['ㅅㄹㅎ', '사랑해', ['ㅅㄹㅎ', '사ㄹㅎ', '사랑ㅎ']],
  ['ㅅㄱ', '사과', ['ㅅㄱ', '사ㄱ', '사ㄱ']],
])('misses at %s never give away all of %s', (chosung, answer, shown) => {
  expect([0, 1, 2].map(tries => revealedOf(chosung, answer, { ...NOT_GUESSED, tries }))).toEqual(shown)
})
