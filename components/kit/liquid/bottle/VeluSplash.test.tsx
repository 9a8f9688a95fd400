/*
 * Covers the size of the splash bottle, the clock that outlives a remount, and the way from
 * blocking touches to being gone.
 */
import { act, render, screen } from '@testing-library/react-native'
import { useSplashStore } from '@/stores/app/splash'
import { SplashHost, splashBottleWidth, splashElapsedMs } from './VeluSplash'

// On the phone the width decides: 0.38 × 390 × 0.7 gives 104. On the tablet the cap does: 220 ×
// 0.7 = 154.
test.each([
  [390, 844, 104],
  [1024, 1366, 154],
])('in a window of %s × %s the bottle is %s wide', (_width, _height, width) => {
  expect(splashBottleWidth(_width, _height)).toBe(width)
})

test('the splash counts its time from its first drawing, and goes for good', () => {
  jest.useFakeTimers()
  expect(splashElapsedMs()).toBe(0)
  const first = render(<SplashHost />)
  act(() => jest.advanceTimersByTime(500))
  first.unmount()
  render(<SplashHost />)
  act(() => jest.advanceTimersByTime(500))
  expect(splashElapsedMs()).toBe(1000)
  // The clock now lies before the first drawing, and the negative difference is cut to 0.
  jest.setSystemTime(Date.now() - 3_600_000)
  expect(splashElapsedMs()).toBe(0)

  const touches = () => screen.root.props.style.pointerEvents
  expect(touches()).toBe('auto')
  act(() => useSplashStore.getState().release())
  expect(touches()).toBe('none')
  act(() => useSplashStore.getState().hide())
  expect(screen.toJSON()).toBeNull()
})
