/*
 * Hands layouts and scroll offsets to the hook directly and checks where a block gets pinned, then
 * that the header's height ignores tiny changes.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { LayoutChangeEvent } from 'react-native'
import { useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { useStickyBlurTab } from './useStickyBlurTab'

jest.mock('@/device/storage/tokenStore')

// A header of 60 less the overlap of 10 pins at 50, so a block at 300 gets there at offset 250.
// For a header of 5 both values are held at 0.
test.each([
  ['under the header', 60, 300, 250],
  ['at the top of the content, under a low header', 5, 0, 0],
])('a block %s is pinned where it meets the header, and counts as pinned one pixel before', (_, header, y, pinY) => {
  const { result } = renderHook(() => useStickyBlurTab(header))
  act(() => result.current.onBlockLayout({ nativeEvent: { layout: { y, height: 44 } } } as LayoutChangeEvent))
  expect(result.current.getPinY()).toBe(pinY)

  const told = jest.fn()
  const stuckAt = (offset: number) => {
    // Taken from `result.current` each time, as the handler compares with the `pinY` of its own
    // render.
    act(() => result.current.onScroll(told)({ nativeEvent: { contentOffset: { y: offset } } }))
    return result.current.stuck
  }
  expect([pinY - 2, pinY - 1, pinY + 100, pinY - 2].map(stuckAt)).toEqual([false, true, true, false])
  expect(told).toHaveBeenCalledTimes(4)
})

test('a header that measures half a pixel differently doesn’t draw its screen anew', () => {
  const draw = jest.fn(() => useBlurHeaderH(60))
  const { result } = renderHook(draw)
  act(() => result.current[1](60.5))
  expect(draw).toHaveBeenCalledTimes(1)
  act(() => result.current[1](84))
  expect(result.current[0]).toBe(84)
})
