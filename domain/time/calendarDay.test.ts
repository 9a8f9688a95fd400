/*
 * Checks how a picked day is fitted into a month, a year and the bounds when one of them changes.
 * All cases share one pair of bounds, and both end days are themselves allowed.
 */
import { inMonth, inYear, withinBounds } from './calendarDay'

// The months count from 0: 5 is June.
const day = (year: number, month: number, date: number) => ({ year, month, day: date })
const bounds = { min: day(1920, 2, 10), max: day(2026, 5, 15) }

// A bound cuts the days only in its own month: June 2026 ends at 15, while December 2026 keeps its
// 20.
test.each([
  ['a leap February', day(2024, 2, 31), 1, day(2024, 1, 29)],
  ['another February', day(2023, 2, 31), 1, day(2023, 1, 28)],
  ['the last month, whose days are not over', day(2026, 4, 20), 5, day(2026, 5, 15)],
  ['a month still to come, which the wheel may pass', day(2026, 4, 20), 11, day(2026, 11, 20)],
  ['the first month, before its first day', day(1920, 5, 3), 2, day(1920, 2, 10)],
])('to %s', (_, from, month, to) => expect(inMonth(from, month, bounds)).toEqual(to))

// The month is clamped before the day: 20 December moved to 2026 becomes June, and only then 15.
test.each([
  ['the last year pulls month and day back', day(2025, 11, 20), 2026, day(2026, 5, 15)],
  ['and leaves the day when it has been', day(2025, 11, 3), 2026, day(2026, 5, 3)],
  ['the first year pushes them on', day(1921, 0, 3), 1920, day(1920, 2, 10)],
  ['29 February has no place in most years', day(2024, 1, 29), 2023, day(2023, 1, 28)],
])('%s', (_, from, year, to) => expect(inYear(from, year, bounds)).toEqual(to))

test.each([
  ['a day to come', day(2026, 11, 15), bounds.max],
  ['a day too long ago', day(1920, 0, 31), bounds.min],
  ['a day between', day(2000, 0, 31), day(2000, 0, 31)],
])('%s ends within the bounds', (_, picked, result) => expect(withinBounds(picked, bounds)).toEqual(result))
