/*
 * Tests the clock on a made-up device whose settable and steady clocks are moved by hand. The
 * table compares `timeNow` before and after an event; the last test also runs the timers, by which
 * the hooks learn of a new minute.
 */
import { act, renderHook } from '@testing-library/react-native'
import { appBecomes } from '@/device/testing'
import { hearServerTime, steadyMs, timeNow, useTimeNow, useToday } from './clock'

const MINUTE_MS = 60_000
const DAY_MS = 24 * 60 * MINUTE_MS
const START = Date.parse('2026-12-01T09:00:00.000Z')

jest.useFakeTimers({ now: START })
const device = { ms: START, steady: 0 }
beforeEach(() => {
  Object.assign(device, { ms: START, steady: 0 })
  jest.spyOn(Date, 'now').mockImplementation(() => device.ms)
  jest.spyOn(performance, 'now').mockImplementation(() => device.steady)
  // What the clock has heard outlives a test. The first answer moves it a day ahead, so the second
  // is far more than 5000 ms behind and is taken, not left as inexact.
  hearServerTime(new Date(START + DAY_MS).toUTCString())
  hearServerTime(new Date(START).toUTCString())
})

const pass = (ms: number, isAsleep = false) => {
  device.ms += ms
  // Asleep, only the settable clock goes on.
  if (!isAsleep) device.steady += ms
}

test.each<[string, () => void, number]>([
  ['a minute passes', () => pass(MINUTE_MS), MINUTE_MS],
  ['the phone sleeps for a day', () => pass(DAY_MS, true), DAY_MS],
  [
    'the clock is set back by a day',
    () => {
      device.ms -= DAY_MS
      // The settable clock now shows less than before, so the larger difference is the steady one:
      // a minute.
      pass(MINUTE_MS)
    },
    MINUTE_MS,
  ],
  [
    'the clock is set ahead, and the server answers',
    () => {
      device.ms += DAY_MS
      pass(MINUTE_MS)
      hearServerTime(new Date(START + MINUTE_MS).toUTCString())
    },
    MINUTE_MS,
  ],
  ['the clock is a little slow', () => hearServerTime(new Date(START + 2000).toUTCString()), 2000],
  ['an answer has no date', () => hearServerTime(undefined), 0],
  [
    'an answer was long on its way',
    () => {
      pass(4000)
      // This answer is 4000 ms behind, within the 5000 allowed for its way, so the clock isn't
      // turned back.
      hearServerTime(new Date(START).toUTCString())
    },
    4000,
  ],
])('%s', (_, happen, passed) => {
  const before = timeNow().getTime()
  happen()
  expect(timeNow().getTime() - before).toBe(passed)
})

test('a span is not changed by setting the clock', () => {
  const since = steadyMs()
  device.ms -= DAY_MS
  pass(MINUTE_MS)
  expect(steadyMs() - since).toBe(MINUTE_MS)
})

test('what is drawn follows the time in front, and at the return', async () => {
  // Starts at 23:58:30 local time, so the second of two minutes crosses midnight.
  pass(new Date(2026, 11, 1, 23, 58, 30).getTime() - START)
  const { result } = renderHook(() => `${useToday().getDate()}, ${useTimeNow().getMinutes()}`)
  const after = async (ms: number) => {
    // The clocks move first, because the timer's callback reads them when it fires.
    pass(ms)
    await act(() => jest.advanceTimersByTimeAsync(ms))
    return result.current
  }
  expect([result.current, await after(MINUTE_MS), await after(MINUTE_MS)]).toEqual(['1, 58', '1, 59', '2, 0'])
  await appBecomes('background')
  expect(await after(DAY_MS)).toBe('2, 0')
  await appBecomes('active')
  expect(result.current).toBe('3, 0')
  // A jump of two days is told at once, without waiting for the next minute.
  act(() => hearServerTime(new Date(timeNow().getTime() + 2 * DAY_MS).toUTCString()))
  expect(result.current).toBe('5, 0')
})
