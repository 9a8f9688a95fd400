/*
 * Checks how many characters of a letter are spoken, what that costs in ml, and where a long text
 * is cut.
 */
import { clipForNarration, estimateNarrationPoints, spokenLength } from './narrationCost'

// At 7 characters a second and 1 ml a second, 35 characters just fit the minimum of 5 ml, and 36
// round up to 6. The 601 characters up to the sentence end make 85.9, so 86.
test.each([
  ['no text', '', 0, 5],
  ['35 characters', '가'.repeat(35), 35, 5],
  ['36 characters', '가'.repeat(36), 36, 6],
  ['emoji, laughter and marks', '보고 싶어 😀😀 ㅋㅋㅋㅋ (진짜) **많이** ㅠㅠ', 14, 5],
  ['an address', '오늘 사진 https://blog.example/a?b=1 봐 줘', 9, 5],
  ['a keycap and a flag', '1️⃣🇰🇷👩🏽‍💻', 1, 5],
  ['a cut at the end of a sentence', `${'가'.repeat(600)}. ${'나'.repeat(600)}`, 601, 86],
  ['a sentence end too far in front', `${'가'.repeat(400)}. ${'나'.repeat(900)}`, 401, 58],
  ['nowhere to cut', '가'.repeat(1200), 1000, 143],
  ['a cut in front of a broken word', `${'가'.repeat(999)} 나다라`, 999, 143],
  ['short words', '가나다 '.repeat(200), 799, 115],
])('%s', (_, text, length, ml) => {
  expect(spokenLength(text)).toBe(length)
  expect(estimateNarrationPoints(text)).toBe(ml)
})

test('a narration reads a short letter whole', () => {
  expect(clipForNarration('  엄마에게\n\n잘 지내요?  ')).toBe('엄마에게\n\n잘 지내요?')
  expect(clipForNarration(null)).toBe('')
})
