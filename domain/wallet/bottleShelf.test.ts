/*
 * Checks when bottles and rest appear, how long the amount before a gift stays, and which bottles
 * move.
 */
import { amountsAround, beforeGiftMs, liveBottles, shelfOf } from './bottleShelf'

// Three bottles get the longest gap, 240 ms; the rest rises at 743 + 720 / 2 + 150 = 1253.
test('1,234 ml are a big bottle, two small ones and a rest that rises while they come', () => {
  expect(shelfOf(1234)).toMatchObject({
    bottles: [
      { isBig: true, popsAtMs: 743 },
      { isBig: false, popsAtMs: 983 },
      { isBig: false, popsAtMs: 1223 },
    ],
    remainder: 34,
    risesAtMs: 1253,
  })
})

test.each([
  [25_000, 80],
  [200_000, 40],
])('the bottles of %i ml come %i ms apart', (ml, gapMs) => expect(shelfOf(ml).bottles[1]?.popsAtMs).toBe(743 + gapMs))

// A rest counts with its filling time: for 50 ml, 743 + 150 + 1400 + 1000 = 3293. With nothing to
// show, the minimum of 1350 and the extra second remain.
test.each([
  ['a real gift', 1300, { ml: 300, isReal: true }, 1000, 1300, 2483],
  ['one that is only shown', 50, { ml: 100, isReal: false }, 50, 150, 3293],
  ['one of which some is spent already', 200, { ml: 300, isReal: true }, 0, 200, 2350],
])('%s', (_, balance, gift, before, after, afterMs) => {
  expect(amountsAround(balance, gift)).toEqual({ before, after })
  expect(beforeGiftMs(before, 1400)).toBe(afterMs)
})

// Five bottles stand in a row, 100 apart and 90 high. At 520 the margin reaches up to 460, so the
// row from 400 to 490 is the first seen.
test.each([
  ['a short shelf, wherever it lies', 3, 5000, [0, 1, 2]],
  ['the top of a long one', 40, 0, [0, 1, 2, 3, 4, 5, 6, 7]],
  ['its middle', 40, 520, [20, 21, 22, 23, 24, 25, 26, 27]],
  ['its end', 40, 800, [35, 36, 37, 38, 39]],
])('the bottles that move: %s', (_, count, y, live) => {
  const places = new Map(Array.from({ length: count }, (_, i) => [i, { y: Math.floor(i / 5) * 100, height: 90 }]))
  expect(liveBottles(count, places, { y, height: 300 })).toEqual(live)
})
