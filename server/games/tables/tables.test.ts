/*
 * Checks the word tables of the games by collecting the entries that break a rule and expecting
 * none, so that a failure names them.
 */
import { wordsInGrid } from '@/server/games/grid'
import { CHOSUNG_WORDS } from './chosungWords'
import { CROSSWORDS } from './crosswords'
import { RAIN_WORDS } from './rainWords'
import { SPELLINGS } from './spellings'

test('spellings fit their line and differ', () => {
  // Flattened first, a form may not return in another pair either.
  expect(SPELLINGS.flat().filter((form, place, all) => form.length > 12 || all.indexOf(form) !== place)).toEqual([])
})

test('clues fit a small phone and keep their word to themselves', () => {
  const crosswordClues = CROSSWORDS.flatMap(({ clues }) => Object.entries(clues).map(entry => entry.flat()))
  const unfit = [...CHOSUNG_WORDS, ...crosswordClues].filter(
    ([word = '', hint = '', hintText = '']) =>
      hint.length > 6 || hintText.length > 32 || (hint + hintText).includes(word),
  )
  expect(unfit).toEqual([])
})

test('every crossword spells exactly the words that it has clues for', () => {
  for (const { rows, clues } of CROSSWORDS) {
    // Joined with commas, the rows must be five of five characters.
    expect(rows.join()).toMatch(/^(.{5},){4}.{5}$/)
    expect(
      wordsInGrid(rows)
        .map(({ word }) => word)
        .sort(),
    ).toEqual(Object.keys(clues).sort())
  }
})

test('every falling word can be caught', () => {
  // A word begins itself, so one hit is normal. With 나무 and 나무꾼 both listed, 나무 would have two and
  // fail.
  const begins = (word: string) => RAIN_WORDS.filter(other => other.startsWith(word))
  expect(RAIN_WORDS.filter(word => !/^[가-힣]{2,3}$/.test(word) || begins(word).length > 1)).toEqual([])
})
