/*
 * Checks the way from 24 hours to the dial and back, and the carry when a wheel rolls over. On the
 * dial both halves of the day begin at 12, so the half changes between 11 and 12, not after 12.
 */
import { carryHourWrap, carryMinuteWrap, dialTimeOf, hour24 } from './clockDial'

test.each([
  [0, 5, { isAm: true, hour: 12, minute: 5 }],
  [9, 7, { isAm: true, hour: 9, minute: 7 }],
  [12, 5, { isAm: false, hour: 12, minute: 5 }],
  [19, 30, { isAm: false, hour: 7, minute: 30 }],
])('%i:%i stands on the dial and comes back from it', (hours, minutes, dial) => {
  expect(dialTimeOf(new Date(2024, 2, 5, hours, minutes))).toEqual(dial)
  expect(hour24(dial)).toBe(hours)
})

// After 12 comes 1 in the same half, by 12 % 12 + 1; only 11 hands over to carryHourWrap.
test.each([
  ['오전 11:59', true, 11, { isAm: false, hour: 12, dayCarry: false }],
  ['오후 11:59', false, 11, { isAm: true, hour: 12, dayCarry: true }],
  ['오후 12:59', false, 12, { isAm: false, hour: 1, dayCarry: false }],
  ['오전 3:59', true, 3, { isAm: true, hour: 4, dayCarry: false }],
])('a minute after %s', (_, isAm, hour, next) => expect(carryMinuteWrap(isAm, hour)).toEqual(next))

test('past 11 the hour wheel changes the half of the day, and in the evening the day', () => {
  expect(carryHourWrap(true)).toEqual({ isAm: false, hour: 12, dayCarry: false })
  expect(carryHourWrap(false)).toEqual({ isAm: true, hour: 12, dayCarry: true })
})
