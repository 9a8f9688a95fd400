/*
 * Drives a date field through its wheels and checks which date `onChange` receives when 완료 is
 * pressed. Scroll events are sent by hand and the fake clock moves the year wheel's own roll. The
 * range is fixed from 1 January 1920 to 15 June 2026, so a year's row is the year less 1920.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { ScrollView } from 'react-native'
import { DateField } from './DateField'

jest.useFakeTimers()
jest.mock('@/device/system/haptics')

/**
 * Months count from 0 in `Date`, so 5 is June.
 */
const today = new Date(2026, 5, 15)
const FIRST_DAY = new Date(1920, 0, 1)

/** Opens the field and gives what rolls one of its wheels. */
function openField(props: Partial<Parameters<typeof DateField>[0]>) {
  const onChange = jest.fn()
  render(<DateField compact onChange={onChange} minimumDate={FIRST_DAY} maximumDate={today} {...props} />)
  fireEvent.press(screen.getByRole('button'))
  return {
    onChange,
    // A whole turn by hand: the finger takes hold, then the wheel comes to rest. Rows are 40 high,
    // so row 11 rests at an offset of 440.
    roll: (wheel: string, row: number) => {
      const rows = screen.getByLabelText(wheel).findByType(ScrollView)
      fireEvent(rows, 'scrollBeginDrag')
      fireEvent(rows, 'momentumScrollEnd', { nativeEvent: { contentOffset: { y: row * 40 } } })
    },
    // Sends a scroll without its end, which leaves the wheel still moving.
    fling: (wheel: string, row: number) =>
      fireEvent.scroll(screen.getByLabelText(wheel).findByType(ScrollView), {
        nativeEvent: { contentOffset: { y: row * 40 } },
      }),
    // Gives undefined if `onChange` has not been called, which is how the tests below see that a
    // press on 완료 was refused.
    finish: () => {
      fireEvent.press(screen.getByRole('button', { name: '완료' }))
      return onChange.mock.lastCall?.[0]
    },
  }
}

test('a month still to come can be rolled to, but not chosen', () => {
  const { roll, finish } = openField({})
  // Without a value the wheels start at the maximum, 15 June 2026. Row 11 makes that December,
  // which the wheel may show but the result may not keep.
  roll('월', 11)
  expect(screen.getByLabelText('월').props['aria-valuetext']).toBe('12월')
  expect(finish()).toEqual(today)
})

test('a date and time keeps its time when its day is brought within the bounds', () => {
  const { roll, finish } = openField({ value: new Date(2026, 5, 15, 23, 59), mode: 'datetime' })
  roll('일', 29)
  // Row 60 lies one past minute 59, so 23:59 rolls on to 00:00. The 30th chosen above is brought
  // back to the 15th, and the new time must survive that.
  roll('분', 60)
  expect(finish()).toEqual(new Date(2026, 5, 15, 0, 0))
})

test('an empty field rolls back so many years from the last one', () => {
  const { finish } = openField({ yearRollBack: 30 })
  act(() => jest.advanceTimersByTime(3000))
  // 2026 less 30 gives 1996; month and day stay those of the maximum.
  expect(finish()).toEqual(new Date(1996, 5, 15))
})

test.each([
  ['is about to roll', 300],
  ['rolls', 1350],
])('nothing is chosen while the year %s by itself', (_, ms) => {
  const { finish } = openField({ yearRollBack: 30 })
  act(() => jest.advanceTimersByTime(ms))
  expect(finish()).toBeUndefined()
  act(() => jest.advanceTimersByTime(3000))
  expect(finish().getFullYear()).toBe(1996)
})

test('a wheel that was flung gives the row at which it comes to rest', () => {
  const { roll, finish, fling } = openField({ value: new Date(2000, 0, 1) })
  // Row 96 is passed in motion and must not count; the wheel then rests at row 70, which is 1990.
  fling('년', 2016 - 1920)
  expect(finish()).toBeUndefined()
  roll('년', 1990 - 1920)
  expect(finish().getFullYear()).toBe(1990)
})

test('a year wheel caught while it rolls, and put back, means the year it was put back to', () => {
  const { roll, finish } = openField({ yearRollBack: 30 })
  act(() => jest.advanceTimersByTime(1350))
  // Row 106 is 2026, the year from which the wheel had begun to roll. Catching it must cancel the
  // roll back to 1996.
  roll('년', 2026 - 1920)
  expect(finish()).toEqual(today)
})
