/*
 * Checks the cells that follow from a list of words: the size of the grid, the revealed letters,
 * clashes and the choice of the next word. Three crossing words serve all the cases.
 */
import type { CrosswordWord } from '@/domain/records/wallet/games'
import { clashes, gridBounds, openWordAfter, otherWordAt, revealedCells } from './crosswordCells'
import { NOT_GUESSED } from './guessing'

const CLUE = { ...NOT_GUESSED, n: 1, hint: '', length: 2 }
// 사과
//   자전거
const APPLE: CrosswordWord = { ...CLUE, index: 0, dir: 'across', r: 1, c: 1 }
/**
 * Shares "과" at 1,2 with `APPLE` and "자" at 2,2 with `BICYCLE`.
 */
const SNACK: CrosswordWord = { ...CLUE, index: 1, dir: 'down', r: 1, c: 2 }
const BICYCLE: CrosswordWord = { ...CLUE, index: 2, dir: 'across', r: 2, c: 2, length: 3 }
const SOLVED = { ...APPLE, done: true, right: true, answer: '사과' }

test('the grid reaches as far as its words', () => {
  expect(gridBounds([APPLE, SNACK, BICYCLE])).toEqual({ minR: 1, minC: 1, rows: 2, cols: 4 })
  expect(gridBounds([])).toEqual({ minR: 0, minC: 0, rows: 1, cols: 1 })
})

// "과" is right through `SOLVED`, though the word down was missed; "자" has only the missed word, as
// `BICYCLE` is still open and reveals nothing.
test('the letter of a missed word counts as right where a right word crosses it', () => {
  expect(Object.fromEntries(revealedCells([SOLVED, { ...SNACK, done: true, answer: '과자' }, BICYCLE]))).toEqual({
    '1,1': { ch: '사', right: true },
    '1,2': { ch: '과', right: true },
    '2,2': { ch: '자', right: false },
  })
})

test.each([
  ['과일', false],
  ['모자', true],
])('%s below 사과 clashes: %s', (answer, clash) => expect(clashes([SOLVED, SNACK], SNACK, answer)).toBe(clash))

// After index 2 the search starts over and skips the solved word 0, so it lands on 1.
test('a tap on a crossing leads to the other open word, and the next word wraps round', () => {
  expect(otherWordAt([APPLE, SNACK], [1, 2], 0)).toBe(SNACK)
  expect(otherWordAt([SOLVED, SNACK], [1, 2], 1)).toBeUndefined()
  expect([1, 2].map(index => openWordAfter([SOLVED, SNACK, BICYCLE], index))).toEqual([BICYCLE, SNACK])
})
