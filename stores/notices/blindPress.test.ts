/*
 * Plays presses against a fake clock and checks which ones are refused. Every table row starts
 * from one scene, a press followed at once by a change beneath it, then adds its own waits and
 * presses. The module's state outlives a test, so time and a key press wipe it in between.
 */
import { noteChange, refusesPress, wasBlindPress } from './blindPress'
import { markSheetClosed, markSheetOpen } from './toast'

jest.useFakeTimers()

const HERE = { x: 300, y: 880 }
const REACH = 48
const press = (spot: typeof HERE | null = HERE, canScroll = true) => refusesPress(spot, REACH, canScroll)
const wait = (ms: number) => jest.advanceTimersByTime(ms)

beforeEach(() => {
  wait(10_000)
  press(null)
})

test.each<[string, boolean[], () => boolean[]]>([
  [
    'pressing on, however often, never reaches what has come',
    [true, true, true],
    () =>
      [150, 900, 600].map(ms => {
        // The presses fall 150, 1050 and 1650 ms after the change: no gap reaches 1000 and the
        // whole stays below 2000.
        wait(ms)
        return press()
      }),
  ],
  [
    'but who still presses after two seconds is heard',
    [true, true, false],
    () =>
      [800, 800, 800].map(ms => {
        // Only 800 ms after the press before, but the third comes 2400 ms after the change, past
        // the limit of 2000.
        wait(ms)
        return press()
      }),
  ],
  [
    'a shaking finger presses the same spot',
    [true],
    () => {
      wait(400)
      // 20 across and 30 up is about 36 away, within the reach of 48.
      return [press({ x: 320, y: 850 })]
    },
  ],
  [
    'who has looked is heard',
    [false],
    () => {
      wait(1000)
      return [press()]
    },
  ],
  [
    'and so is who goes elsewhere at once, and then on from there',
    [false, false],
    () => {
      wait(200)
      return [press({ x: 60, y: 880 }), press({ x: 60, y: 880 })]
    },
  ],
  [
    'what has come late is new all the same',
    [true],
    () => {
      wait(3000)
      noteChange()
      wait(100)
      return [press()]
    },
  ],
  ['another key between two presses means the second', [false], () => [press(null), press()].slice(1)],
])('%s', (_, refused, act) => {
  press()
  noteChange()
  expect(act()).toEqual(refused)
})

test('what has been there all along can be pressed as quickly as one likes', () => {
  expect([press(), press(), press()]).toEqual([false, false, false])
})

test('a page can be scrolled from the spot that opened it, once it stands; its main button still waits', () => {
  press()
  noteChange()
  // 150, 300 and 450 ms fall within the slide of 500, while 600 and 750 don't. Those last two are
  // let through but still count as blind.
  const flicks = [150, 150, 150, 150, 150].map(ms => {
    wait(ms)
    return press(HERE, false)
  })
  expect(flicks).toEqual([true, true, true, false, false])
  expect(wasBlindPress()).toBe(true)
  markSheetOpen()
  wait(700)
  expect(press(HERE, false)).toBe(true)
  markSheetClosed()
  wait(1000)
  expect(wasBlindPress()).toBe(false)
})
