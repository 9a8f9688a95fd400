/*
 * Runs the two scale hooks on fake timers and reads their animated values at chosen moments.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { Animated } from 'react-native'
import { usePressBounce, useTapBounce } from './press'

jest.useFakeTimers()

/** The scale now, after so long. */
function after(ms: number, scale: Animated.Value) {
  act(() => jest.advanceTimersByTime(ms))
  let value = Number.NaN
  // Hands over the current value but also halts the animation, so each reading ends the motion it
  // measures.
  scale.stopAnimation(now => {
    value = now
  })
  return value
}

test.each([
  ['at rest unless it is forced', false, 1],
  ['as small as the caller says', true, 0.86],
])('a pressed view is %s', (_, force, pressed) => {
  const { result } = renderHook(() => usePressBounce(0.86, force))
  act(result.current.pressIn)
  // The shrinking takes 90 ms, so by 100 it has arrived.
  expect(after(100, result.current.scale)).toBeCloseTo(pressed)
  act(result.current.pressOut)
  expect(after(2000, result.current.scale)).toBeCloseTo(1)
})

test('a choice pulses when it is made, from the start too, and not when it is given up', () => {
  const { result, rerender } = renderHook(({ on }: { on: boolean }) => useTapBounce(on), { initialProps: { on: true } })
  // The dip reaches 0.96 after 80 ms, and at 85 the spring back has barely begun.
  expect(after(85, result.current)).toBeLessThan(0.97)
  rerender({ on: false })
  const before = after(2000, result.current)
  expect(after(85, result.current)).toBe(before)
  rerender({ on: true })
  expect(after(85, result.current)).toBeLessThan(0.97)
})
