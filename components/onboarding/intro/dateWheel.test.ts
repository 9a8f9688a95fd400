/*
 * Checks the arithmetic of the date wheel and of the word stack without drawing anything: the
 * months rolled, the year row they lead to, and the tops of the words.
 */
import { monthsRolled, stackTops, yearRow } from './dateWheel'

test('the wheel speeds up to 30 years at the end of the show, and never passes its last year', () => {
  expect([0, 3900, 26600].map(monthsRolled)).toEqual([0, 0, expect.closeTo(360)])
  expect(monthsRolled(130_000)).toBe(1426)
  const december = 11
  expect(yearRow(december + 1426)).toBe(119)

  // The last of these 23 seconds ends 300 ms past `END_MS`, where the wheel keeps its final speed
  // of about 30.7 months per second.
  const seconds = Array.from(
    { length: 23 },
    (_, s) => monthsRolled(3900 + (s + 1) * 1000) - monthsRolled(3900 + s * 1000),
  )
  expect(seconds[0]).toBeLessThan(2)
  expect(seconds.at(-1)).toBeGreaterThan(29)
})

test.each([
  ['January', 0, 0],
  ['December', 11, 0],
  ['halfway from December to January', 11.5, 0.5],
  ['the next January', 12, 1],
  ['the December after it', 23, 1],
])('in %s the year wheel stands at the right year', (_, months, row) => expect(yearRow(months)).toBe(row))

// Each moment lies where the pushes so far are complete. At 13800 two words and the gap take 220
// of 1000, so the first top is (1000 - 220) / 2 = 390.
test.each([
  ['one word', 7900, { now: 450, soon: 550, line: 549, later: 550 }],
  ['two words', 11_900, { now: 400, soon: 500, line: 599, later: 600 }],
  ['two words and the line', 13_800, { now: 390, soon: 490, line: 599, later: 610 }],
  ['three words', 15_200, { now: 340, soon: 440, line: 549, later: 560 }],
])('%s stand in the middle', (_, ms, tops) => expect(stackTops(ms, 1000, 100, 20)).toEqual(tops))
