/*
 * Pins the lengths at which the hint changes and at which a sentence stops being very short.
 */
import { hintFor, isVeryShort } from './sentenceHint'

const letters = (count: number) => '가'.repeat(count)

// Spaces count here but line breaks don't: 8 + 2 + 8 makes 18, while 8 + 9 across three lines
// stays at 17. `isVeryShort` leaves out both.
test.each([
  ['nothing', '', null],
  ['line breaks alone', '\n\n', null],
  ['the shortest start', '가', '😊'],
  ['17 letters in three lines', `${letters(8)}\n\n${letters(9)}`, '😊'],
  ['18 with their spaces', `${letters(8)}  ${letters(8)}`, '🙌'],
  ['25', letters(25), '🙌'],
  ['26', letters(26), '💌'],
])('the hint for %s', (_, sentence, emoji) => {
  expect(hintFor(sentence, false)?.split(' ')[0] ?? null).toBe(emoji)
  expect(hintFor(sentence, true)).toContain('한마디만 더')
})

test.each([
  [letters(13), true],
  [`${letters(7)} \n ${letters(6)}`, true],
  [letters(14), false],
  [` ${letters(7)} ${letters(7)}`, false],
])('%j is very short: %s', (sentence, isShort) => expect(isVeryShort(sentence)).toBe(isShort))
