/*
 * Plays the banner with fake timers and compares what is visible at chosen moments. One test reads
 * the numbers off the wheels, the other follows the words. Each has to report a layout first,
 * because the show waits for a size.
 */
import { render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import type { ReactTestRendererJSON } from 'react-test-renderer'
import { lay, shown, wait } from '@/components/onboarding/testing'
import { DateWheelBanner } from './DateWheelBanner'

jest.useFakeTimers()

const isNumber = (text: string) => /^\d+$/.test(text)

/** What the wheels stand at. */
function wheels(view: ReactTestRendererJSON | string): string[] {
  if (typeof view === 'string') return []
  const rows = view.children ?? []
  const [first] = rows
  // A wheel is recognised by its many rows, of which the month wheel has 13; anything with fewer
  // is searched further down.
  if (!first || typeof first === 'string' || rows.length < 13) return rows.flatMap(wheels)
  const { translateY } = StyleSheet.flatten(view.props.style).transform[0]
  // The shift divided by the height of a row gives the row in view: -220 with rows of 110 is row
  // 2.
  return shown(rows[Math.round(-translateY / StyleSheet.flatten(first.props.style).height)])
}

test.each([
  ['December', '2026-12-15T12:00', ['2026', '12'], ['2027', '01'], ['2056', '12']],
  ['January', '2027-01-15T12:00', ['2027', '01'], ['2027', '02'], ['2057', '01']],
])('the numbers begin at today in %s and roll 30 years', async (_, today, ...seen) => {
  jest.setSystemTime(new Date(today))
  render(<DateWheelBanner />)
  lay(screen.getByRole('img'), 0, 440, 956)
  // When the wheel starts to roll, a month later, and at the end.
  for (const [i, ms] of [3900, 690, 22_010].entries()) {
    // Each wait adds to the last, so the checks fall at 3900, 4590 and 26,600 ms.
    await wait(ms)
    expect(wheels(screen.toJSON() as ReactTestRendererJSON)).toEqual(seen[i])
  }
})

test('what is said comes word by word, dissolves and leaves a sentence', async () => {
  render(<DateWheelBanner />)
  await wait(5000)
  // Five seconds without a layout show nothing, and the times below count from the layout.
  expect(shown()).toEqual([])
  lay(screen.getByRole('img'), 0, 440, 956)
  for (const [ms, text] of [
    [900, ''],
    [2000, '지금'],
    [6000, '지금곧'],
    [6300, '지금곧먼\u00A0훗날'],
    [7600, ''],
    [600, '지금,'],
    [10_000, '지금,곧그리고먼 훗날에도전해집니다'],
  ] as const) {
    // The sixth check falls at 23,400 ms, when the first piece of the copy has begun to rise at
    // 22,900 and the second, due at 23,600, hasn't.
    await wait(ms)
    expect(
      shown()
        .filter(seen => !isNumber(seen))
        .join(''),
    ).toBe(text)
  }
  expect(shown().filter(isNumber)).toEqual([])
})
