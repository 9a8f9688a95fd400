/*
 * Checks when a choice made in a sheet takes effect, and that the later of two replaces the
 * earlier. Each row gives its own order of calls and the exact wait that follows from it.
 */
import { renderHook } from '@testing-library/react-native'
import { useAfterSheetClosed } from './useAfterSheetClosed'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

type Sheet = ReturnType<typeof useAfterSheetClosed>
test.each<[string, (sheet: Sheet, choose: () => void) => void, number]>([
  ['no sheet is open', (_, choose) => choose(), 450],
  [
    'the sheet tells that it has gone',
    (sheet, choose) => {
      sheet.begin()
      choose()
      sheet.onClosed()
    },
    450,
  ],
  [
    'the sheet never tells',
    (sheet, choose) => {
      sheet.begin()
      choose()
    },
    1600,
  ],
])('the last choice waits when %s', (_, close, ms) => {
  const { result } = renderHook(useAfterSheetClosed)
  const [first, last] = [jest.fn(), jest.fn()]
  close(result.current, () => {
    result.current.run(first)
    result.current.run(last)
  })
  // Stopping one millisecond short and then adding it pins the wait to exactly `ms`, neither less
  // nor more.
  jest.advanceTimersByTime(ms - 1)
  expect(last).not.toHaveBeenCalled()
  jest.advanceTimersByTime(1)
  expect(last).toHaveBeenCalledTimes(1)
  expect(first).not.toHaveBeenCalled()
})
