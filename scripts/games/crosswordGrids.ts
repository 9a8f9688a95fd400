// Lays out crosswords of words that no game asks for yet, to be given clues and added to the table:
// npx tsx scripts/games/crosswordGrids.ts HOW_MANY
import { draw } from '@/domain/math/draw'
import { EMPTY_CELL, GRID_SIZE, wordsInGrid } from '@/server/games/grid'
import { CHOSUNG_WORDS } from '@/server/games/tables/chosungWords'
import { CROSSWORDS } from '@/server/games/tables/crosswords'
import { EVERYDAY_NOUNS } from '@/server/games/tables/everydayNouns'
import { MORE_NOUNS } from '@/server/games/tables/moreNouns'
import { RAIN_WORDS } from '@/server/games/tables/rainWords'

const WORDS_A_PUZZLE = 5
const ATTEMPTS = 60

type Grid = { rows: string[]; words: string[] }

const unused = new Set([...RAIN_WORDS, ...MORE_NOUNS, ...EVERYDAY_NOUNS])
for (const [word] of CHOSUNG_WORDS) unused.delete(word)
for (const word of CROSSWORDS.flatMap(({ clues }) => Object.keys(clues))) unused.delete(word)

/** Nothing when the word doesn't fit there, crosses no other, or spells something else with its neighbours. */
function placed(grid: Grid, word: string, r: number, c: number, isDown: boolean): Grid | undefined {
  const cells = grid.rows.map(row => [...row])
  let crosses = grid.words.length === 0
  for (const [step, syllable] of [...word].entries()) {
    const row = cells[isDown ? r + step : r]
    const column = isDown ? c : c + step
    if (row?.[column] === syllable) crosses = true
    else if (row?.[column] === EMPTY_CELL) row[column] = syllable
    else return
  }
  const rows = cells.map(row => row.join(''))
  const words = [...grid.words, word].sort()
  const spelled = wordsInGrid(rows).map(({ word }) => word)
  return crosses && spelled.sort().join() === words.join() ? { rows, words } : undefined
}

const PLACES = Array.from({ length: GRID_SIZE ** 2 * 2 }, (_, place) => place)

function grown(grid: Grid): Grid | undefined {
  if (grid.words.length === WORDS_A_PUZZLE) return grid
  const syllables = grid.words.join('')
  const fitting = [...unused].filter(
    word => !grid.words.includes(word) && (!syllables || [...word].some(syllable => syllables.includes(syllable))),
  )
  for (const word of draw(fitting, 40)) {
    for (const place of draw(PLACES, PLACES.length)) {
      const cell = Math.floor(place / 2)
      const next = placed(grid, word, Math.floor(cell / GRID_SIZE), cell % GRID_SIZE, place % 2 === 1)
      if (next) return grown(next)
    }
  }
}

/** Long words cross better, and things that can be seen make the fairest clues. */
const appeal = ({ words }: Grid) => words.join('').length + 2 * words.filter(word => RAIN_WORDS.includes(word)).length

const empty: Grid = { rows: Array(GRID_SIZE).fill(EMPTY_CELL.repeat(GRID_SIZE)), words: [] }
for (let made = 0; made < Number(process.argv[2] ?? 1); made++) {
  const [best] = Array.from({ length: ATTEMPTS }, () => grown(empty) ?? empty).sort((a, b) => appeal(b) - appeal(a))
  if (!best || best === empty) break
  for (const word of best.words) unused.delete(word)
  console.log(best.rows.join(' '), ' ', best.words.join(' '))
}
