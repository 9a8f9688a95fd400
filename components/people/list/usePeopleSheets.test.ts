/*
 * Checks how the parameters of a link open the sheets of `usePeopleSheets`. The router is mocked,
 * so each test sets the parameters itself, and fake timers carry the hook past the delay before a
 * sheet opens.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useLocalSearchParams } from 'expo-router'
import { usePeopleSheets } from './usePeopleSheets'

jest.mock('expo-router', () => ({ useLocalSearchParams: jest.fn() }))
jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

const openWith = (params: Record<string, string>) => {
  jest.mocked(useLocalSearchParams).mockReturnValue(params)
  const hook = renderHook(usePeopleSheets)
  act(() => jest.advanceTimersByTime(500))
  return hook
}

// Direction and age only count together: if either is missing or unusable, the sheet still opens,
// but with nothing preset.
test.each([
  ['a past self of an age', { dir: 'past', age: '20' }, { fixedDir: 'past', presetAge: 20 }],
  ['no age', { dir: 'future', age: '0' }, {}],
  ['no number', { dir: 'future', age: 'old' }, {}],
  ['no direction', { age: '20' }, {}],
])('a link to a new self with %s', (_, params, expected) => {
  const { result } = openWith({ go: 'persona', ...params })
  expect(result.current.adding.visible).toBe(false)
  expect(result.current.makingSelf).toEqual({ ...expected, visible: true, onClose: expect.any(Function) })
})

test('a link that is followed again opens its sheet again', () => {
  const { result, rerender } = openWith({ go: 'add', t: '1' })
  expect(result.current.adding.visible).toBe(true)
  act(() => result.current.adding.onClose())
  // The same `go` and `t` do not run the effect again, so the closed sheet stays closed.
  rerender({})
  act(() => jest.advanceTimersByTime(500))
  expect(result.current.adding.visible).toBe(false)

  // Only `t` differs, which is enough to open the sheet once more.
  jest.mocked(useLocalSearchParams).mockReturnValue({ go: 'add', t: '2' })
  rerender({})
  act(() => jest.advanceTimersByTime(500))
  expect(result.current.adding.visible).toBe(true)
})
