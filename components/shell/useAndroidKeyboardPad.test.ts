/*
 * Feeds the hook keyboard heights and window heights by hand, under fake timers, and checks the
 * pad it gives back. The mocked `onKeyboardHeight` hands its listener to `tellKeyboard`, so a test
 * plays the keyboard itself. `open` reports a layout of 800 before any keyboard is up, and the
 * hook compares later layouts with that height.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { LayoutChangeEvent } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { onKeyboardHeight } from '@/device/input/focus/keyboard'
import { markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { useAndroidKeyboardPad } from './useAndroidKeyboardPad'

jest.useFakeTimers()
jest.mock('@/device/input/focus/keyboard')

const KEYBOARD = 300
const INSET = 48
const ROOM = KEYBOARD + INSET
jest.mocked(useSafeAreaInsets).mockReturnValue({ top: 0, right: 0, bottom: INSET, left: 0 })
let tellKeyboard: (height: number) => void
jest.mocked(onKeyboardHeight).mockImplementation(listener => {
  tellKeyboard = listener
  return () => {}
})

const open = () => {
  const { result, rerender } = renderHook(useAndroidKeyboardPad, { initialProps: true })
  const measure = (height: number) =>
    result.current.onLayout({ nativeEvent: { layout: { height } } } as LayoutChangeEvent)
  measure(800)
  const show = (height: number, ms = 60) =>
    act(() => {
      tellKeyboard(height)
      jest.advanceTimersByTime(ms)
    })
  return { pad: () => result.current.pad, measure, show, rerender }
}

// 800 is not below 800 - 40, so the pad is 300 + 48 = 348. 500 is below 760: the window has made
// the room itself.
test.each([
  ['lies over the window and its bottom inset', 800, ROOM],
  ['has shrunk the window', 500, 0],
])('a keyboard that %s', (_, height, expected) => {
  const { pad, measure, show } = open()
  // One millisecond short of the settle time, so the new layout still comes in before the pad is
  // worked out.
  show(KEYBOARD, 59)
  measure(height)
  expect(pad()).toBe(0)
  show(KEYBOARD)
  expect(pad()).toBe(expected)
  show(0)
  expect(pad()).toBe(0)
})

test('a keyboard that goes at once never makes room', () => {
  const { pad, show } = open()
  // The height of 0 comes before the 60 ms are over and clears the waiting timer.
  show(KEYBOARD, 30)
  show(0, 100)
  expect(pad()).toBe(0)
})

test('a sheet makes room itself', () => {
  const { pad, show } = open()
  markSheetOpen()
  show(KEYBOARD)
  expect(pad()).toBe(0)
  // The count of open sheets outlives the test, so it has to be brought back down for the next
  // one.
  markSheetClosed()
})

test('switched off it gives no room, and the same again when switched on', () => {
  const { pad, show, rerender } = open()
  show(KEYBOARD)
  rerender(false)
  expect(pad()).toBe(0)
  rerender(true)
  expect(pad()).toBe(ROOM)
})
