/*
 * Plays keyboard and focus events against a sheet and checks how much room is left once the
 * animations have run. The mocked keyboard module hands heights to the mounted hook, fake timers
 * move the clock, and `roomAfter` plays a course of steps on a fresh sheet. The remembered
 * keyboard height and the note that one was heard of over a sheet belong to the tested module and
 * outlive each sheet, so the tests depend on their order.
 */
import { act, renderHook } from '@testing-library/react-native'
import { Dimensions } from 'react-native'
import { tokenStore } from '@/device/storage/tokenStore'
import { useSheetKeyboard } from './sheetKeyboard'

const GAP_CHANGE = -10
const ROOM = 400 + GAP_CHANGE

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
/**
 * Jest hoists the mock's factory above the imports and lets it name only outer variables that
 * start with `mock`. They are read inside its functions, so not before they have their values.
 */
const mockListeners = new Set<(height: number) => void>()
let mockHeight = 0
jest.mock('@/device/input/focus/keyboard', () => ({
  keyboardComesWithFocus: () => true,
  keyboardHeight: () => mockHeight,
  onKeyboardHeight: (listener: (height: number) => void) => {
    mockListeners.add(listener)
    return () => mockListeners.delete(listener)
  },
}))

const keyboard = (height: number) =>
  act(() => {
    mockHeight = height
    for (const listener of mockListeners) listener(height)
  })
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

function openSheet() {
  const { result } = renderHook(() => useSheetKeyboard(GAP_CHANGE))
  let room = 0
  result.current.padding.addListener(({ value }) => {
    room = value
  })
  return {
    room: () => Math.round(room),
    expectKeyboard: () => act(result.current.expectKeyboard),
    holdRoom: () => result.current.holdRoom(),
  }
}

/** What happens to a sheet, one after the other; a number is a time in ms. */
type Course = ('expect' | 'focus' | 'blur' | 'keyboard comes' | 'keyboard goes' | number)[]

/** The room that is left in the end. */
function roomAfter(course: Course) {
  const { room, expectKeyboard, holdRoom } = openSheet()
  let leave = () => {}
  for (const step of course) {
    if (typeof step === 'number') wait(step)
    else if (step === 'expect') expectKeyboard()
    else if (step === 'focus') leave = holdRoom()
    else if (step === 'blur') leave()
    else keyboard(step === 'keyboard comes' ? 400 : 0)
  }
  return room()
}

beforeAll(() => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 440, height: 1000, scale: 3, fontScale: 1 })
})
// The first test ends with the keyboard up; without this, the next sheet would find it there on
// mounting and keep its room.
beforeEach(() => {
  mockHeight = 0
})

test('room is made before the keyboard comes: guessed at first, then as the last one took it', async () => {
  const first = openSheet()
  first.expectKeyboard()
  wait(400)
  expect(first.room()).toBe(300 + GAP_CHANGE)
  keyboard(400)
  wait(400)
  expect(first.room()).toBe(ROOM)
  expect(await tokenStore.get('last_kb_pad')).toBe('400')

  const second = openSheet()
  second.expectKeyboard()
  wait(400)
  expect(second.room()).toBe(ROOM)
})

test('a keyboard that never comes gives its room back', () => {
  const { room, expectKeyboard } = openSheet()
  expectKeyboard()
  // The wait is given up at 4500 ms, but the room only begins to shrink then: its 220 ms fit into
  // the next 300.
  wait(4500)
  expect(room()).toBeGreaterThan(0)
  wait(300)
  expect(room()).toBe(0)
})

test('a keyboard that was up before the sheet has its room', () => {
  keyboard(400)
  expect(roomAfter(['expect', 5000])).toBe(ROOM)
})

// Less than 2000 ms after it came, a hide waits 450 ms and then moves for 250: a return at 400
// cancels it, and 800 covers the whole 700. After 3000 ms it starts at once.
test.each<[string, Course, number]>([
  ['hides and comes back at once, the room stays', [1000, 'keyboard goes', 400, 'keyboard comes', 1], ROOM],
  ['hides for good soon after it came, the room goes a little later', [1000, 'keyboard goes', 800], 0],
  ['hides after a while, the room goes with it', [3000, 'keyboard goes', 300], 0],
])('when a keyboard %s', (_, course, left) => expect(roomAfter(['keyboard comes', ...course])).toBe(left))

// What a phone has shown of itself holds for the whole run, so these come first.
describe('on a phone that may tell only the sheet of its keyboard, the room', () => {
  // In none of these courses does a keyboard come while a field has the focus, as that would end
  // this state for all later tests.
  test.each<[string, Course, number]>([
    ['stays while the field has the focus', ['expect', 'focus', 60_000], ROOM],
    ['is made for a field that is tapped', ['focus', 60_000], ROOM],
    ['stays when the focus moves to another field', ['focus', 5000, 'blur', 100, 'focus', 5000], ROOM],
    ['stays when the keyboard of the screen below goes', ['keyboard comes', 'focus', 'keyboard goes', 5000], ROOM],
    ['goes when no field has the focus any more', ['expect', 'focus', 5000, 'blur', 800], 0],
  ])('%s', (_, course, left) => expect(roomAfter(course)).toBe(left))
})

describe('once the app has heard of a keyboard over a sheet, the room', () => {
  beforeAll(() => {
    // The focus must precede the keyboard: only a keyboard that comes while a field holds room
    // counts as heard over a sheet.
    roomAfter(['focus', 'keyboard comes', 'blur', 'keyboard goes', 1000])
  })
  // Focus alone no longer holds the room, so an awaited keyboard's room is gone after 4500 + 220 =
  // 4720 ms, within the 5000.
  test.each<[string, Course, number]>([
    [
      'goes with the keyboard, though the field keeps the focus',
      ['focus', 'keyboard comes', 3000, 'keyboard goes', 300],
      0,
    ],
    ['goes when only real keys are there', ['expect', 'focus', 5000], 0],
    ['is not made for a tapped field before the keyboard comes', ['focus', 400], 0],
  ])('%s', (_, course, left) => expect(roomAfter(course)).toBe(left))

  test('also after the next start', async () => expect(await tokenStore.get('kb_heard_over_sheet')).toBe('1'))
})
