/*
 * Guards the lines that a seed draws for a card. Letters store no lines, so any change to the
 * draw, to the lists or to their order would alter cards already sent. The later tests check the
 * lists themselves: their sizes, their wording and their tone.
 */
import { CARD_EVENTS } from '@/data/cards/cardEvents'
import { CARD_LINES } from '@/data/cards/lines/cardLines'
import { birthday } from '@/data/cards/lines/celebrations'
import { pickCardLines } from './pickCardLines'

// The first line comes from `a` and `b` together, the second from `b` and `c`. So 42 can take both
// from `b`, while 1 takes one from `a` and one from `c`.
test.each([
  ['42', [birthday.b[8], birthday.b[17]]],
  ['1', [birthday.a[5], birthday.c[10]]],
])('the birthday letter %s always has the same lines', (seed, lines) =>
  expect(pickCardLines('birthday', seed)).toEqual(lines),
)

test.each(['halloween', 'constructor'])('the unknown occasion %s has no lines', event =>
  expect(pickCardLines(event, '1')).toEqual([]),
)

test.each(CARD_EVENTS.map(({ id }) => id))('the occasion %s gives two different lines', id => {
  // Two hundred seeds per occasion. An empty pool would show as an empty line, which the filter
  // below counts as a failure.
  const pairs = Array.from({ length: 200 }, (_, seed) => pickCardLines(id, String(seed)))
  expect(pairs.filter(([first, second]) => !first || !second || first === second)).toEqual([])
})

test('the lists keep their sizes, on which the lines of cards already sent depend', () => {
  // Lists not named here have 18, 18 and 12 lines. The draw is spread over the whole pool, so a
  // single line more would shift what existing seeds get.
  const unusual: Record<string, number[]> = {
    velu: [18, 18, 18],
    kids: [20, 16, 14],
    teacher: [20, 16, 14],
    zodiac: [20, 20, 20],
  }
  for (const [id, { a, b, c }] of Object.entries(CARD_LINES)) {
    expect([id, a.length, b.length, c.length]).toEqual([id, ...(unusual[id] ?? [18, 18, 12])])
  }
})

test('an occasion has no line twice, and each is one short sentence', () => {
  for (const { a, b, c } of Object.values(CARD_LINES)) {
    const lines = [...a, ...b, ...c]
    // `indexOf` finds the first place of a line, so a repetition is caught at its second. Only
    // Hangul, spaces, commas and question marks pass, 5 to 22 characters in all, so a full stop or
    // a digit fails.
    expect(lines.filter((line, at) => lines.indexOf(line) !== at || !/^[가-힣 ,?]{5,22}$/.test(line))).toEqual([])
  }
})

test('only lovers are spoken to as among friends: any other card may go to a boss or a mother-in-law', () => {
  const isPolite = (line: string) => /([요죠]\??|니다|길|기를|크리스마스)$/.test(line)
  // One line without a polite ending is enough to make its whole list casual.
  const casual = Object.entries(CARD_LINES).filter(([, { a, b, c }]) => ![...a, ...b, ...c].every(isPolite))
  expect(casual.map(([id]) => id).sort()).toEqual(['anniversary', 'valentine'])
})
