/*
 * Checks that single digits are padded and that month 2 of Date is written as 03.
 */
import { toISODate, toISODateTime } from './isoDate'

test('a day and a time are written from the local calendar', () => {
  const morning = new Date(2024, 2, 5, 9, 7)
  expect(toISODate(morning)).toBe('2024-03-05')
  expect(toISODateTime(morning)).toBe('2024-03-05T09:07')
})
