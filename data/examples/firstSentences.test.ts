/*
 * Checks the number, length and endings of the example first sentences.
 */
import { FIRST_SENTENCE_EXAMPLES } from './firstSentences'

test('There are 30 casual sentences that fill two lines and stay open at the end', () => {
  expect(new Set(FIRST_SENTENCE_EXAMPLES).size).toBe(30)
  // Lengths of 29 and 44 still pass. The last character must be a Hangul syllable, so a full stop
  // fails as surely as the polite endings 요 and 니다.
  const misfits = FIRST_SENTENCE_EXAMPLES.filter(
    text => text.length < 29 || text.length > 44 || /(요|니다|[^가-힣])$/.test(text),
  )
  expect(misfits).toEqual([])
})
