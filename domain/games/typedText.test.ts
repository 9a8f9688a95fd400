/*
 * Checks that unfinished Korean input is matched jamo by jamo, while only whole syllables count as
 * spelled out.
 */
import { jamoCount, matchedJamoCount, matchedSyllables } from './typedText'

// The final ㄺ of 닭 is a single jamo, so the ㄹ of 달 doesn't match it.
test.each([
  ['a consonant by itself', 'ㅅ', '사과', 1, ''],
  ['a syllable', '사', '사과', 2, '사'],
  ['the next consonant, put under the last syllable', '삭', '사과', 2, ''],
  ['half of a compound vowel', '사고', '사과', 3, '사'],
  ['blanks', ' 사\u3000과', '사과', 4, '사과'],
  ['syllables that come in pieces', '사과'.normalize('NFD'), '사과', 4, '사과'],
  ['more than the word', '사과나무', '사과', 4, '사과'],
  ['nothing', ' ', '사과', 0, ''],
  ['a wrong beginning', '다과', '사과', 0, ''],
  ['half of a final cluster', '달', '닭', 2, ''],
  ['a word with a blank', '첫눈', '첫 눈', 6, '첫'],
])('%s', (_, typed, word, jamo, syllables) => {
  expect([matchedJamoCount(typed, word), matchedSyllables(typed, word)]).toEqual([jamo, syllables])
})

// 괜찮아 is 3 + 3 + 2, with ㅙ and ㄶ as one each.
test('compound letters count as one jamo', () => expect(['사과', '괜찮아'].map(jamoCount)).toEqual([4, 8]))
