import { act, renderHook } from '@testing-library/react-native'
import { Dimensions } from 'react-native'
import { tokenStore } from '@/device/storage/tokenStore'
import { useSheetKeyboard } from './sheetKeyboard'

const GAP_CHANGE = -10

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
const mockListeners = new Set<(height: number) => void>()
jest.mock('@/device/input/focus/keyboard', () => ({
  keyboardComesWithFocus: () => true,
  onKeyboardHeight: (listener: (height: number) => void) => {
    mockListeners.add(listener)
    return () => mockListeners.delete(listener)
  },
}))

const keyboard = (height: number) =>
  act(() => {
    for (const listener of mockListeners) listener(height)
  })
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

function openSheet() {
  const { result } = renderHook(() => useSheetKeyboard(GAP_CHANGE))
  let room = 0
  result.current.padding.addListener(({ value }) => {
    room = value
  })
  return { room: () => Math.round(room), expectKeyboard: () => act(result.current.expectKeyboard) }
}

beforeAll(() => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 440, height: 1000, scale: 3, fontScale: 1 })
})

test('room is made before the keyboard comes: guessed at first, then as the last one took it', async () => {
  const first = openSheet()
  first.expectKeyboard()
  wait(400)
  expect(first.room()).toBe(300 + GAP_CHANGE)
  keyboard(400)
  wait(400)
  expect(first.room()).toBe(400 + GAP_CHANGE)
  expect(await tokenStore.get('last_kb_pad')).toBe('400')

  const second = openSheet()
  second.expectKeyboard()
  wait(400)
  expect(second.room()).toBe(400 + GAP_CHANGE)
})

test('a keyboard that never comes gives its room back', () => {
  const { room, expectKeyboard } = openSheet()
  expectKeyboard()
  wait(4500)
  expect(room()).toBeGreaterThan(0)
  wait(300)
  expect(room()).toBe(0)
})

test.each([
  ['hides and comes back at once, the room stays', 1000, 400, 400 + GAP_CHANGE],
  ['hides for good soon after it came, the room goes a little later', 1000, 800, 0],
  ['hides after a while, the room goes with it', 3000, 300, 0],
])('when a keyboard %s', (_, shownMs, hiddenMs, left) => {
  const { room } = openSheet()
  keyboard(400)
  wait(shownMs)
  keyboard(0)
  wait(hiddenMs)
  if (left) keyboard(400)
  wait(1)
  expect(room()).toBe(left)
})
