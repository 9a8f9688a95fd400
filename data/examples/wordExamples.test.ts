/*
 * Holds the example words to the same rules as the words that people save.
 */
import { checkWordRules } from '@/domain/account/frequentWords'
import { WORD_EXAMPLES } from './wordExamples'

test('every example could be saved beside all the others', () => {
  // Each word is checked against the full list, with its own place in it passed along.
  expect(WORD_EXAMPLES.filter((word, i) => !checkWordRules(word, WORD_EXAMPLES, i).ok)).toEqual([])
})
