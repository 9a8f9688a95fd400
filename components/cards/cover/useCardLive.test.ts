/*
 * Checks when a card counts as live and how often it is measured, using fake timers and a mocked
 * screen state. The helper cardAt renders the hook over a fake view, whose place a test can move
 * and whose measurements it counts.
 */
import { act, renderHook } from '@testing-library/react-native'
import { Dimensions, type View } from 'react-native'
import { useCardLive } from './useCardLive'

let mockIsActive = true
jest.mock('@/components/kit/screens/active', () => ({ useScreenActive: () => mockIsActive }))

const WINDOW = Dimensions.get('window').height
const SIDE = 300
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

function cardAt(y: number, isInList = true) {
  const place = { y, looks: 0 }
  const measureInWindow: View['measureInWindow'] = answer => {
    place.looks++
    answer(0, place.y, SIDE, SIDE)
  }
  const view = { current: { measureInWindow } as View }
  return { place, ...renderHook(() => useCardLive(view, isInList)) }
}

beforeEach(() => {
  jest.useFakeTimers()
  mockIsActive = true
})

test.each([
  ['just above the window', -SIDE - 150, true, 9],
  ['beyond the margin above', -SIDE - 170, false, 9],
  ['just beneath the window', WINDOW + 150, true, 9],
  ['two windows away', 3 * WINDOW, false, 3],
  ['four windows away', 5 * WINDOW, false, 2],
])('a card %s: whether it moves, and how often it is measured', (_, y, isLive, looks) => {
  const { result, place } = cardAt(y)
  // 3200 ms hold the first look at 60 and eight ticks of 400, hence nine. A card two windows away
  // skips three ticks after each look, so it is measured at 60, 1600 and 3200.
  wait(3200)
  expect([result.current, place.looks]).toEqual([isLive, looks])
})

test('a card rests when it is scrolled away or its screen is covered; one outside a list never does', () => {
  const { result, place, rerender } = cardAt(0)
  const isLiveAt = (y: number) => {
    place.y = y
    wait(400)
    return result.current
  }
  // At −600 the card ends 300 above the window, 140 past the margin: it rests, but skips no tick
  // and is live again at the next one.
  expect([0, -600, 0].map(isLiveAt)).toEqual([true, false, true])

  mockIsActive = false
  rerender({})
  expect(isLiveAt(0)).toBe(false)
  expect(cardAt(-600, false).result.current).toBe(true)
})
