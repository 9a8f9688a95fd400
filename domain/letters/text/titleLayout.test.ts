/*
 * Checks where titles break, with the lines joined by a bar. A line within 5% of its budget stays
 * whole; otherwise the cheapest break wins, weighing evenness, pauses and overflow.
 */
import { layoutTitle } from './titleLayout'

// The one that just fits weighs 5 + 0.4 + 6.1 = 11.5, under 11 × 1.05 = 11.55. After the full
// stop, a cost of 9.76 less the bonus of 8 beats the 2.96 of the more even break.
test.each([
  ['no title', null, ''],
  ['a short one, with its spaces', ' 사랑하는  엄마에게 ', '사랑하는  엄마에게'],
  ['one that just fits', '가나다라마 바사아자차ab', '가나다라마 바사아자차ab'],
  ['a long word', '가나다라마바사아자차카타파하', '가나다라마바사아자차카타파하'],
  ['two even lines', '오늘도  고마웠어 정말 사랑해', '오늘도 고마웠어|정말 사랑해'],
  ['a break after a full stop', '고마웠어요. 그리고 정말 미안해요', '고마웠어요.|그리고 정말 미안해요'],
  ['the same without it', '고마웠어요 그리고 정말 미안해요', '고마웠어요 그리고|정말 미안해요'],
  ['no break at a pause that leaves a line too wide', '응, 가나다 라마바사 아자차카', '응, 가나다|라마바사 아자차카'],
  [
    'three lines',
    '할머니 보고 싶어요 다음 주에 꼭 찾아갈게요 건강하세요',
    '할머니 보고 싶어요|다음 주에 꼭|찾아갈게요 건강하세요',
  ],
  [
    'two words too long for two lines',
    `${'가'.repeat(12)} ${'나'.repeat(12)}`,
    `${'가'.repeat(12)}|${'나'.repeat(12)}`,
  ],
  ['narrow letters', 'Happy birthday to my dearest friend', 'Happy birthday to|my dearest friend'],
  ['emojis as wide as syllables', '😀😀😀😀😀😀 😀😀😀😀😀😀', '😀😀😀😀😀😀|😀😀😀😀😀😀'],
  ['two equally good breaks', '가나다라 마바사 아자차카', '가나다라|마바사 아자차카'],
  ['written lines', '엄마에게\n\n오늘도 고마웠어 정말 사랑해', '엄마에게||오늘도 고마웠어|정말 사랑해'],
])('%s', (_, title, lines) => expect(layoutTitle(title).join('|')).toBe(lines))

test('only the very first line is narrowed by what stands beside it', () => {
  // The first written line weighs 19, more than 6 + 11, so it takes three lines. The second weighs
  // 8.4 and has the full budget again.
  expect(layoutTitle('우리 가족 모두 건강하고 행복하게 지내자\n사랑하는 엄마에게', 11, 6)).toEqual([
    '우리 가족',
    '모두 건강하고',
    '행복하게 지내자',
    '사랑하는 엄마에게',
  ])
})
