/*
 * Checks the curve of the estimate by itself, and then how the hook keeps or drops its highest
 * value over time.
 */
import { act, renderHook } from '@testing-library/react-native'
import { MUSIC_PROGRESS_TAU_MS, narrationPercentAt, useNarrationPercent } from './useNarrationPercent'

// After 10 s a narration has passed one time constant: 95 × (1 - 1/e) is about 60. A song has
// passed only a third of its own, which gives 27.
test.each([
  ['a narration after 10 s', 10_000, undefined, 60],
  ['a narration after an hour', 3_600_000, undefined, 95],
  ['a start that lies ahead', -5000, undefined, 0],
  ['a song after 10 s', 10_000, MUSIC_PROGRESS_TAU_MS, 27],
])('%s', (_, elapsed, tau, percent) => expect(narrationPercentAt(elapsed, tau)).toBe(percent))

test('the estimate grows, keeps its height when the start moves, and begins anew with the next job', () => {
  jest.useFakeTimers()
  const ago = (ms: number) => new Date(Date.now() - ms).toISOString()
  const { result, rerender } = renderHook(
    ({ active, startedAt }: { active: boolean; startedAt: string }) => useNarrationPercent(active, startedAt),
    { initialProps: { active: true, startedAt: ago(10_000) } },
  )
  expect(result.current).toBe(60)
  act(() => jest.advanceTimersByTime(20_000))
  expect(result.current).toBe(90)
  // The new start alone would give 0, but the hook keeps the highest value it has reached.
  rerender({ active: true, startedAt: ago(0) })
  expect(result.current).toBe(90)
  // Only a pass through the inactive state resets the estimate.
  rerender({ active: false, startedAt: ago(0) })
  rerender({ active: true, startedAt: ago(0) })
  expect(result.current).toBe(0)
})
