/*
 * Feeds made-up scroll events to the hook under fake timers and follows how many items it lets the
 * list draw, then checks how a required minimum and a reset change that number.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { useRevealOnScroll } from './useRevealOnScroll'

jest.useFakeTimers()

/** A scroll that leaves so much below the window. */
const scrolled = (below: number) =>
  ({
    nativeEvent: {
      contentSize: { height: 2000 + below },
      contentOffset: { y: 1000 },
      layoutMeasurement: { height: 1000 },
    },
  }) as NativeSyntheticEvent<NativeScrollEvent>

test('a list grows by a step each time it is scrolled near its end, up to its last item', () => {
  const { result } = renderHook(() => useRevealOnScroll(45))
  const counts = [result.current.visibleCount]
  // 301 lies just outside the default distance of 300, so the count stays 20; 300 adds a step, the
  // next is cut from 60 to 45, and the last finds nothing left.
  for (const below of [301, 300, 0, 0]) {
    act(() => result.current.onScroll(scrolled(below)))
    // Arrives while the step is pending and must not add another.
    act(() => result.current.onScroll(scrolled(below)))
    expect(result.current.loadingMore).toBe(below <= 300 && counts.at(-1) !== 45)
    act(() => jest.advanceTimersByTime(400))
    counts.push(result.current.visibleCount)
  }
  expect(counts).toEqual([20, 20, 40, 45, 45])
})

test('an item that has to be seen raises the count for good', () => {
  const { result, rerender } = renderHook(
    ({ total, minimum }: { total: number; minimum: number }) => useRevealOnScroll(total, 20, 400, minimum),
    {
      initialProps: { total: 0, minimum: 30 },
    },
  )
  // With no items yet the minimum was capped at 0; now it applies.
  rerender({ total: 50, minimum: 30 })
  expect(result.current.visibleCount).toBe(30)
  rerender({ total: 50, minimum: 0 })
  expect(result.current.visibleCount).toBe(30)
  // Gives 20 only because the minimum is 0 again; one of 30 would raise it at once.
  act(() => result.current.reset())
  expect(result.current.visibleCount).toBe(20)
})
