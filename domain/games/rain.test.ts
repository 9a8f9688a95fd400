/*
 * Checks the timing, placing and aiming of falling words, with random numbers handed in to make
 * places predictable.
 */
import { aimedAt, dropOf, isDue } from './rain'

const SKY = { width: 390, ceiling: 70, floor: 600 }
const drop = (word: string, index = 0, sky = SKY) => dropOf(index, word, sky, [], () => 0)

test.each([
  [0, 3400],
  [4, 3000],
  [9, 2500],
  [20, 2500],
])('word %i of four jamo falls in %i ms', (index, ms) => expect(drop('사과', index).fallMs).toBeCloseTo(ms))

test('a word fits the width, has room to fall, and avoids those in the air', () => {
  expect(drop('가'.repeat(10), 0, { ...SKY, floor: 100 })).toMatchObject({ size: 33, distance: 120 })
  // 사과 covers 16 to 97.6. The draws 0 and 0.2 give 16 and 71.28, which overlap it; 1 gives 292.4,
  // which is free.
  const draws = [0, 0.2, 1]
  expect(dropOf(1, '하늘', SKY, [drop('사과')], () => draws.shift() ?? 0).x).toBeCloseTo(390 - 16 - 81.6)
})

test('the next word comes sooner under an empty sky', () => {
  expect([isDue(1, 700, []), isDue(1, 1900, [drop('사과')]), isDue(9, 1700, [drop('사과')])]).toEqual([
    true,
    false,
    true,
  ])
})

// 사과 typed in full beats the earlier 사과나무, though both share four jamo.
test.each([
  ['ㅅ', '사과나무'],
  ['사라', '사랑'],
  ['사 과', '사과'],
  ['ㅎ', undefined],
  ['', undefined],
])('"%s" aims at %s', (typed, word) => {
  expect(
    aimedAt(
      typed,
      ['사과나무', '사랑', '사과'].map(text => drop(text)),
    )?.word,
  ).toBe(word)
})
