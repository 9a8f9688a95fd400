/*
 * Runs the rolling number on a fake clock and reads each column's transform as a count of digit
 * rows. That shows where a column starts, how long it waits and where it lands. The last cases
 * look up digit widths without rendering.
 */
import { act, render, screen } from '@testing-library/react-native'
import { StyleSheet, View } from 'react-native'
import { digitEm, OdometerText } from './OdometerText'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const STYLE = { fontSize: 20, fontWeight: 700 } as const
/**
 * 20 × 1.22 = 24.4, rounded to 24: the row height at scale 1.
 */
const ROW = 24

/** By how many digits each column is rolled up. */
const rolled = () =>
  screen.UNSAFE_queryAllByType(View).flatMap(({ props }) => {
    const { transform } = StyleSheet.flatten(props.style) ?? {}
    // Without `Math.abs`, a column at rest could give -0, which `toEqual` tells from 0.
    return Array.isArray(transform) ? Math.abs(transform[0].translateY / ROW) : []
  })
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

test('digits roll in one after another, and the number is read out as one', () => {
  render(<OdometerText value={1234} style={STYLE} />)
  expect(screen.getByText('1,234')).toBeTruthy()
  expect(rolled()).toEqual([0, 0, 0, 0])
  // The comma counts as a place: the last digit has index 4 and waits 4 × 45 = 180 ms.
  wait(170)
  const [first = 0, , , last] = rolled()
  expect(first).toBeGreaterThan(5)
  expect(last).toBe(0)
  wait(1000)
  // Two cycles of ten plus the digit: 1 lands on 21.
  expect(rolled()).toEqual([21, 22, 23, 24])
})

test('only a digit that changes rolls again, at once, from where it was', () => {
  render(<OdometerText value={1235} style={STYLE} />)
  wait(2000)
  screen.rerender(<OdometerText value={1236} style={STYLE} />)
  expect(rolled()).toEqual([21, 22, 23, 5])
  wait(1000)
  expect(rolled()).toEqual([21, 22, 23, 26])
  // The last column still has 5 as its previous digit; the others never changed and start from 0.
  screen.rerender(<OdometerText value={1236} style={STYLE} spinKey={1} />)
  expect(rolled()).toEqual([0, 0, 0, 5])
})

test.each([
  ['a bold 4', { fontWeight: 700 } as const, 4, 0.6572],
  ['a 1 without a weight', {}, 1, 0.4385],
  ['a font that isn’t known', { fontFamily: 'MaruBuri-Regular' }, 4, 0.63],
])('the width of %s', (_, style, digit, em) => expect(digitEm(style, digit)).toBe(em))
