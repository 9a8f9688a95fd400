/*
 * Takes each row out of its word table in turn and expects letterAbout to give something else for
 * the example line that ends the row.
 */
import { letterAbout } from './letterAbout'
import { ENDS } from './noteEnds'
import { KINDS, OCCASIONS, OUR_DAYS, THEIRS, TROUBLES, WISHES } from './words'

const READERS = [
  { name: '민준', relation: '친구', tone: 'casual' },
  { name: '지영', relation: '배우자', tone: 'casual' },
] as const

const letters = (line: string) => READERS.map(reader => letterAbout(line, reader))

// A row whose line comes out the same without it has no right to stay.
test.each(
  [KINDS, TROUBLES, OCCASIONS, OUR_DAYS, WISHES, THEIRS, ENDS].flatMap((rows: unknown[][]) =>
    rows.map((row, at) => ({ line: String(row.at(-1)), rows, at })),
  ),
)('"$line" needs its row', ({ line, rows, at }) => {
  const letter = letters(line)
  // The imported table itself is changed, so the row returns to its old place before the
  // expectation can throw.
  const removed = rows.splice(at, 1)
  const without = letters(line)
  rows.splice(at, 0, ...removed)
  expect(without).not.toEqual(letter)
})
