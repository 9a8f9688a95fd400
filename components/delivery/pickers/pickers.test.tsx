/*
 * Tests the date and wheel sheets by what a user can do: press something by its role and name,
 * step a wheel, and confirm. Each test renders one sheet and reads what it hands over through
 * `result`. The clock is faked, because what counts as past, and which time is preset, depends on
 * it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DateTimePickerSheet } from './DateTimePickerSheet'
import { AgeTimePickerSheet, MonthDayTimePickerSheet, OffsetTimePickerSheet } from './wheelSheets'

/**
 * The mocks are made once for the whole file, so `result` reads the last call and not the first.
 */
const sheet = { visible: true, onClose: jest.fn(), onConfirm: jest.fn() }
/**
 * A second is longer than the slide of a month, which takes 180 + 220 = 400 ms.
 */
const wait = () => act(() => jest.advanceTimersByTimeAsync(1000))
const press = (name: string, role = 'button') => fireEvent.press(screen.getByRole(role, { name }))
/**
 * Steps a wheel by one row the way a screen reader does, so no scrolling or layout has to be
 * imitated.
 */
const turn = (wheel: string, actionName: 'increment' | 'decrement') =>
  fireEvent(screen.getByLabelText(wheel), 'accessibilityAction', { nativeEvent: { actionName } })
const result = () => {
  press('완료')
  return sheet.onConfirm.mock.lastCall?.[0]
}

// Neither this moment nor those in the tests name a time zone, so all are read as local time and
// the results hold in any zone.
beforeEach(() => jest.useFakeTimers({ now: new Date('2027-01-15T15:20:10') }))

test('a past day and a past time of today are not to be had', () => {
  render(<DateTimePickerSheet {...sheet} value={new Date('2027-01-20T14:05')} />)
  expect(screen.getByRole('button', { name: '이전 달' })).toBeDisabled()
  press('1월 14일 목요일', 'radio')
  expect(screen.getByRole('radio', { name: '1월 20일 수요일' })).toBeChecked()
  press('1월 15일 금요일', 'radio')
  // At 15:20 the 14:05 from the other day is already past for the 15th, and both turns aim further
  // back. The time stays at the current minute.
  turn('분', 'decrement')
  turn('오전 오후', 'decrement')
  expect(result()).toEqual(new Date('2027-01-15T15:20'))
})

// The first and last rows differ only in the seconds. 23:40:10 is exactly an hour after the
// clock's 22:40:10 and counts as preset, so another day gets 09:00; 23:40 counts as picked and is
// kept. Today gets the hour ahead again.
test.each([
  ['a time that was preset an hour ahead', '15T23:40:10', ['20일 수요일'], '2027-01-20T09:00'],
  ['it, and then its own day again', '15T23:40:10', ['20일 수요일', '15일 금요일'], '2027-01-15T23:40'],
  ['one that was preset days ago', '12T09:40:10', ['15일 금요일'], '2027-01-15T23:40'],
  ['a time that the user has picked', '15T23:40', ['20일 수요일'], '2027-01-20T23:40'],
])('another day for %s', async (_, time, days, moment) => {
  jest.setSystemTime(new Date('2027-01-15T22:40:10'))
  render(<DateTimePickerSheet {...sheet} value={new Date(`2027-01-${time}`)} />)
  for (const day of days) {
    press(`1월 ${day}`, 'radio')
    await wait()
  }
  expect(result()).toEqual(new Date(moment))
})

// 16:20:10 is an hour ahead of the clock, so it starts as a preset. The turn makes it the user's
// own, and 17:20 is kept where an untouched preset would become 09:00.
test('a time to which the wheels were turned outlasts another day', () => {
  render(<DateTimePickerSheet {...sheet} value={new Date('2027-01-15T16:20:10')} />)
  turn('시', 'increment')
  press('1월 20일 수요일', 'radio')
  expect(result()).toEqual(new Date('2027-01-20T17:20'))
})

// 31 October becomes 30 November, the last day there is. Had the second press counted, the month
// would be December.
test('a step that comes while the month slides is dropped, and a time rolled past midnight takes the day along', async () => {
  render(<DateTimePickerSheet {...sheet} value={new Date('2027-10-31T23:40')} />)
  press('다음 달')
  press('다음 달')
  await wait()
  expect(screen.getByRole('radio', { name: '11월 30일 화요일' })).toBeChecked()
  turn('시', 'increment')
  expect(result()).toEqual(new Date('2027-12-01T00:40'))
})

// One year is the row right after 12 months, so a step back crosses the units. The hour goes from
// 23 to 0 without touching the offset.
test('one wheel runs from months into years', () => {
  render(<OffsetTimePickerSheet {...sheet} value={{ unit: 'years', value: 1, hour24: 23, minute: 30 }} />)
  turn('떠난 후', 'decrement')
  turn('시', 'increment')
  expect(result()).toEqual({ unit: 'months', value: 12, hour24: 0, minute: 30 })
})

test('a day of every year is one that the month always has', () => {
  render(<MonthDayTimePickerSheet {...sheet} value={{ month: 3, day: 31, hour24: 12, minute: 0 }} />)
  turn('월', 'decrement')
  expect(result()).toEqual({ month: 2, day: 28, hour24: 12, minute: 0 })
})

test('an age that has been reached is not offered', () => {
  render(<AgeTimePickerSheet {...sheet} minAge={35} value={{ age: 20, hour24: 9, minute: 0 }} />)
  turn('나이', 'decrement')
  expect(result()).toMatchObject({ age: 35 })
})
