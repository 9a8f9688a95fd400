/*
 * Pulls a screen down without a real scroll view and checks when the spinner shows, when it goes
 * and how often the refresh runs. The hook and the spinner are rendered apart, so they meet only
 * in the store kept under `pullOpacity`. Time stands still until `wait` moves it.
 */
import { act, render, renderHook, screen } from '@testing-library/react-native'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { Spinner } from '@/components/kit/states/Spinner'
import { PullRefreshSpinner, usePullRefreshSpinner } from './pullRefresh'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const never = new Promise(() => {})
const after = (ms: number) => new Promise(done => setTimeout(done, ms))
/**
 * The async form also runs promise callbacks between timers, without which the refresh would never
 * settle.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

function pullDown(refresh: () => unknown, by = -70) {
  const { result } = renderHook(() => usePullRefreshSpinner(refresh))
  const { pullOpacity, onScrollEndDrag } = result.current
  render(<PullRefreshSpinner pullOpacity={pullOpacity} top={100} />)
  const letGo = () =>
    act(() =>
      onScrollEndDrag({ nativeEvent: { contentOffset: { x: 0, y: by } } } as NativeSyntheticEvent<NativeScrollEvent>),
    )
  letGo()
  return { letGo, control: () => result.current.touchProps.refreshControl.props }
}
const isShown = () => screen.UNSAFE_queryByType(Spinner) !== null

// The last column tells when the spinner goes: once the refresh has ended, but no sooner than 700
// ms and no later than 8000.
test.each([
  ['that is quick', () => after(100), 700],
  ['that takes a while', () => after(2000), 2000],
  ['that fails', () => Promise.reject(new Error('offline')), 700],
  [
    'that fails at once',
    () => {
      throw new Error('offline')
    },
    700,
  ],
  ['that never answers', () => never, 8000],
])('the spinner shows for a refresh %s', async (_, refresh, ms) => {
  pullDown(refresh)
  await wait(ms - 1)
  expect(isShown()).toBe(true)
  await wait(1)
  expect(isShown()).toBe(false)
})

test('a pull that is not long enough refreshes nothing', () => {
  const refresh = jest.fn()
  pullDown(refresh, -69)
  expect(refresh).not.toHaveBeenCalled()
  expect(isShown()).toBe(false)
})

test('pulled again meanwhile, the screen refreshes once', async () => {
  const refresh = jest.fn()
  const { letGo } = pullDown(refresh)
  // The first refresh still runs, so `start` returns early; after 700 ms the flag is down and a
  // pull counts again.
  letGo()
  await wait(700)
  expect(refresh).toHaveBeenCalledTimes(1)
  letGo()
  await wait(700)
  expect(refresh).toHaveBeenCalledTimes(2)
})

test('the phone’s own indicator ends above the spinner of its screen', () => {
  const { control } = pullDown(() => {})
  // The spinner's effect stored its top of 100, and 100 - 24 = 76.
  expect(control().progressViewOffset).toBe(76)
})
