/*
 * Works out the words of a crossword, their places and their numbers from its rows.
 */
import type { CrosswordClue } from '@/domain/records/wallet/games'

export const GRID_SIZE = 5
export const EMPTY_CELL = '＿'

export type PlacedWord = Pick<CrosswordClue, 'n' | 'dir' | 'r' | 'c'> & { word: string }

/**
 * A lone syllable is no word of its own, just a letter of one that crosses there, so runs start at
 * two.
 */
const runsIn = (line: string) => [...line.matchAll(/[가-힣]{2,}/g)].map(run => ({ word: run[0], at: run.index }))

/** The words that the rows of a crossword spell, numbered by their first cells in reading order. */
export function wordsInGrid(rows: readonly string[]): PlacedWord[] {
  const columns = Array.from({ length: GRID_SIZE }, (_, c) => rows.map(row => row[c]).join(''))
  const words = [
    ...rows.flatMap((row, r) => runsIn(row).map(({ word, at }) => ({ word, dir: 'across' as const, r, c: at }))),
    ...columns.flatMap((column, c) => runsIn(column).map(({ word, at }) => ({ word, dir: 'down' as const, r: at, c }))),
  ].sort((a, b) => a.r - b.r || a.c - b.c)
  // A word across and a word down from the same cell share one entry, and so one number.
  const starts = [...new Set(words.map(({ r, c }) => `${r},${c}`))]
  return words.map(word => ({ ...word, n: starts.indexOf(`${word.r},${word.c}`) + 1 }))
}
