/*
 * Steps fake time through the hook and reads two flags after each step: whether the splash lets
 * touches through and whether the app counts as revealed. The first turns when the reveal begins,
 * the second when it ends, so the pair tells waiting, fading and done apart.
 */
import { act, renderHook } from '@testing-library/react-native'
import { splashReveal } from '@/components/kit/liquid/bottle/VeluSplash'
import { appBecomes } from '@/device/testing'
import { useAppReadyStore } from '@/stores/app/appReady'
import { useSplashStore } from '@/stores/app/splash'
import { useReveal } from './useReveal'

beforeEach(() => {
  jest.useFakeTimers()
  // The animated value and both stores live outside the hook and would carry a finished reveal
  // into the next test.
  splashReveal.setValue(0)
  useAppReadyStore.setState({ revealed: false })
  useSplashStore.setState({ visible: true, passThrough: false })
})
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const state = () => [useSplashStore.getState().passThrough, useAppReadyStore.getState().revealed]

test('the splash gives way when the first screen has arrived', () => {
  const { result } = renderHook(() => useReveal(true, true))
  pass(500)
  expect(state()).toEqual([false, false])
  act(() => result.current())
  expect(state()).toEqual([true, false])
  // Enough for the fade of 380 ms to run to its end.
  pass(400)
  expect(state()).toEqual([true, true])
  expect(useSplashStore.getState().visible).toBe(false)
})

test('it does so too when the navigator never says that it has', () => {
  renderHook(() => useReveal(true, true))
  pass(899)
  expect(state()).toEqual([false, false])
  pass(1)
  expect(state()).toEqual([true, false])
})

test('a screen that stands early waits until the splash may go', () => {
  const { result, rerender } = renderHook((mayGo: boolean) => useReveal(true, mayGo), { initialProps: false })
  act(() => result.current())
  // Longer than the 900 ms limit for arrival, so `mayGo` alone holds the splash back.
  pass(1000)
  expect(state()).toEqual([false, false])
  rerender(true)
  expect(state()).toEqual([true, false])
})

test('a reveal that the background has stopped ends soon after the return', async () => {
  const { result } = renderHook(() => useReveal(true, true))
  act(() => result.current())
  // A stopped fade reports that it has not finished, so the timer begun by the return has to end
  // the reveal, well before the general limit of 1280 ms.
  splashReveal.stopAnimation()
  await appBecomes('active')
  pass(299)
  expect(state()).toEqual([true, false])
  pass(1)
  expect(state()).toEqual([true, true])
})
