// A puzzle travels as a list of words; its cells follow from them.
import type { CrosswordClue, CrosswordWord } from '@/domain/records/wallet/games'

type Placed = Pick<CrosswordClue, 'r' | 'c' | 'dir' | 'length'>
export type Cell = [row: number, column: number]
/** `right` is false where only missed words pass through. */
type RevealedCell = { ch: string; right: boolean }

export const cellKey = (cell: Cell) => cell.join()

/** In reading order. */
export const cellsOfWord = ({ r, c, dir, length }: Placed) =>
  Array.from({ length }, (_, i): Cell => (dir === 'down' ? [r + i, c] : [r, c + i]))

/** The letters of the words that are done, by the keys of their cells. */
export function revealedCells(words: CrosswordWord[]) {
  const revealed = new Map<string, RevealedCell>()
  for (const word of words) {
    if (!word.done || !word.answer) continue
    for (const [i, key] of cellsOfWord(word).map(cellKey).entries())
      revealed.set(key, { ch: word.answer.charAt(i), right: word.right || !!revealed.get(key)?.right })
  }
  return revealed
}

export function gridBounds(words: Placed[]) {
  const cells = words.flatMap(cellsOfWord)
  if (cells.length === 0) return { minR: 0, minC: 0, rows: 1, cols: 1 }
  const [rows, columns] = [cells.map(([row]) => row), cells.map(([, column]) => column)]
  const [minR, minC] = [Math.min(...rows), Math.min(...columns)]
  return { minR, minC, rows: Math.max(...rows) - minR + 1, cols: Math.max(...columns) - minC + 1 }
}

/** Whether an answer differs from a letter that a crossing word has given. */
export function clashes(words: CrosswordWord[], word: Placed, answer: string) {
  const revealed = revealedCells(words)
  return cellsOfWord(word).some((cell, i) => (revealed.get(cellKey(cell))?.ch ?? answer[i]) !== answer[i])
}

/** The open word that a tap on a cell leads to: where two cross, the other one. */
export const otherWordAt = (words: CrosswordWord[], cell: Cell, selected: number) =>
  words.find(word => !word.done && word.index !== selected && cellsOfWord(word).map(cellKey).includes(cellKey(cell)))

export const openWordAfter = (words: CrosswordWord[], after: number) =>
  words.find(({ done, index }) => !done && index > after) ?? words.find(({ done }) => !done)
