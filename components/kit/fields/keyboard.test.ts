/*
 * Checks the room left for the keyboard and the repeated focusing of a field, with window size,
 * keyboard state and time faked.
 */
import { Dimensions } from 'react-native'
import { kickAndroidKeyboard, modalKeyboardHeight } from './keyboard'

let mockIsVisible = false
jest.mock('@/device/input/focus/keyboard', () => ({
  isKeyboardVisible: () => mockIsVisible,
  keyboardComesWithFocus: () => true,
}))
jest.useFakeTimers()

// The order matters, as the smallest height seen is kept between rows: after 330, a height of 378
// with an inset of 48 counts as 330, while 385 is 7 off and beyond the tolerance of 6.
test.each([
  ['a first keyboard', 440, 330, 48, 378],
  ['the same, reported with the inset in it', 440, 378, 48, 378],
  ['a higher one', 440, 385, 48, 433],
  ['none', 440, 0, 48, 0],
  ['on a tablet without an inset', 600, 330, 0, 414],
  ['on a tablet with a large inset', 600, 330, 60, 426],
])('the room for %s', (_, width, height, inset, room) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 956, scale: 3, fontScale: 1 })
  expect(modalKeyboardHeight(height, inset)).toBe(room)
})

test('a field is focused anew until its keyboard is up', () => {
  const focus = jest.fn()
  const blur = jest.fn()
  kickAndroidKeyboard(() => ({ focus, blur }), [60, 200])
  // The requested 60 ms is raised to 120, and focus follows the blur 16 ms later.
  jest.advanceTimersByTime(119)
  expect(blur).not.toHaveBeenCalled()
  jest.advanceTimersByTime(17)
  expect([blur.mock.calls.length, focus.mock.calls.length]).toEqual([1, 1])
  mockIsVisible = true
  jest.advanceTimersByTime(3000)
  expect(blur).toHaveBeenCalledTimes(1)
})
