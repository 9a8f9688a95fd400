/*
 * Pins the age at the days where it turns, and the inputs for which computeAge gives null.
 */
import { computeAge, isUnderMinAge } from './age'

// Date rolls 2000-02-31 over to 2 March, so the month no longer matches and the result is null.
// 1875 gives exactly 150, the first age that is refused.
test.each([
  ['the day before the birthday', '2000-03-10', '2025-03-09', 24],
  ['the birthday', '2000-03-10', '2025-03-10', 25],
  ['a later month with an earlier day', '2000-03-10', '2025-04-01', 25],
  ['29 February, on the last day of February', '2000-02-29', '2025-02-28', 24],
  ['29 February, on 1 March', '2000-02-29', '2025-03-01', 25],
  ['not yet born', '2030-01-01', '2025-03-10', null],
  ['an impossible age', '1875-03-10', '2025-03-10', null],
  ['a day that does not exist', '2000-02-31', '2025-03-10', null],
  ['no date', null, '2025-03-10', null],
  ['another text', '봄', '2025-03-10', null],
])('%s', (_, birthdate, today, age) => expect(computeAge(birthdate, new Date(`${today}T12:00`))).toBe(age))

// Born on 2012-12-02, someone is still 13 here; before the birth the age is -1, which is under 14
// too.
test.each([
  ['on the 14th birthday', '2012-12-01', false],
  ['on the day before it', '2012-12-02', true],
  ['before the birth', '2027-01-01', true],
])('too young %s: %s', (_, birthdate, isTooYoung) =>
  expect(isUnderMinAge(new Date(`${birthdate}T00:00`), new Date('2026-12-01T12:00'))).toBe(isTooYoung),
)
