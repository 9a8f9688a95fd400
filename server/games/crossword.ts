/*
 * Serves one crossword a day, which `guess` treats as a list of separate words to be guessed. The
 * words and their places are worked out from the table's rows when the deck is first dealt, and
 * the day keeps a copy with the progress. A word is named by its place in that list, in the daily
 * puzzle as in practice.
 */
import { z } from 'zod'
import type {
  CrosswordAnswerResult,
  CrosswordClue,
  CrosswordDay,
  CrosswordPractice,
} from '@/domain/records/wallet/games'
import { CROSSWORDS } from '@/server/games/tables/crosswords'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { dated, found, gameDays, typedWord } from './day'
import { deckOf } from './deck'
import { GRID_SIZE, type PlacedWord, wordsInGrid } from './grid'
import { dayScore, guess, practiceCheck, type Riddle, unguessed } from './guesses'

type CluedWord = PlacedWord & { hint: string; hintText: string }
type Day = { date: string; puzzleId: string; words: (CluedWord & Riddle)[] }

const deck = deckOf(
  () =>
    CROSSWORDS.map(({ rows, clues }) => ({
      words: wordsInGrid(rows).map((placed): CluedWord => {
        // Clues are looked up by the word, so a run of two or more syllables in the grid without a
        // clue makes the whole deal fail.
        const [hint, hintText] = found(clues[placed.word])
        return { ...placed, hint, hintText }
      }),
    })),
  1,
)

/**
 * `index` is what the client sends back as `wordIndex`, so the order of the words must not change
 * between clue and answer.
 */
const clueOf = ({ word, n, dir, r, c, hint, hintText }: CluedWord, index: number): CrosswordClue => ({
  index,
  n,
  dir,
  r,
  c,
  length: word.length,
  hint,
  hintText,
})

const shown = ({ date, puzzleId, words }: Day): CrosswordDay => ({
  date,
  puzzleId,
  size: GRID_SIZE,
  words: words.map((word, index) => ({ ...clueOf(word, index), ...word.progress })),
  ...dayScore(words),
})

const answer = z.object({ wordIndex: z.int(), answer: typedWord })

export function crosswordCalls(service: Service) {
  const { http } = service
  const { crossword } = ENDPOINTS
  const days = gameDays<Day>(service, 'crossword', (date, dayNumber) => {
    const { id, words } = found(deck.ofDay(dayNumber)[0])
    return { date, puzzleId: id, words: words.map(unguessed) }
  })

  http.get(crossword.today, {}, ({ user }) => shown(days.today(user.id)))

  http.post(
    crossword.answer,
    { body: dated.extend(answer.shape) },
    ({ user, body }): CrosswordAnswerResult =>
      days.play(user.id, body.date, (day, pay) => {
        // An index outside the list, negative ones included, finds nothing and ends in a 404.
        const outcome = guess(found(day.words[body.wordIndex]), body.answer, pay)
        return { ...outcome, state: shown(day) }
      }),
  )

  http.get(crossword.practice, {}, (): CrosswordPractice => {
    const { id, words } = found(deck.forPractice()[0])
    return { puzzleId: id, size: GRID_SIZE, words: words.map(clueOf) }
  })

  // Searches the practice part alone, so the id of a daily puzzle gets a 404 and not its solution.
  http.post(crossword.practiceCheck, { body: answer.extend({ puzzleId: z.string() }) }, ({ body }) =>
    practiceCheck(found(deck.inPractice(body.puzzleId)?.words[body.wordIndex]), body.answer),
  )
}
