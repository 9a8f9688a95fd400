import { hearServerTime, steadyMs, timeNow } from './clock'

const MINUTE_MS = 60_000
const DAY_MS = 24 * 60 * MINUTE_MS
const START = Date.parse('2026-12-01T09:00:00.000Z')

jest.useFakeTimers({ now: START })
const device = { ms: START, steady: 0 }
beforeEach(() => {
  Object.assign(device, { ms: START, steady: 0 })
  jest.spyOn(Date, 'now').mockImplementation(() => device.ms)
  jest.spyOn(performance, 'now').mockImplementation(() => device.steady)
  hearServerTime(new Date(START + DAY_MS).toUTCString())
  hearServerTime(new Date(START).toUTCString())
})

const pass = (ms: number, isAsleep = false) => {
  device.ms += ms
  if (!isAsleep) device.steady += ms
}

test.each<[string, () => void, number]>([
  ['a minute passes', () => pass(MINUTE_MS), MINUTE_MS],
  ['the phone sleeps for a day', () => pass(DAY_MS, true), DAY_MS],
  [
    'the clock is set back by a day',
    () => {
      device.ms -= DAY_MS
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
  ['an answer has no date', () => hearServerTime(undefined), 0],
  [
    'an answer was long on its way',
    () => {
      pass(4000)
      hearServerTime(new Date(START).toUTCString())
    },
    4000,
  ],
])('%s', (_, happen, passed) => {
  happen()
  expect(timeNow().getTime() - START).toBe(passed)
})

test('a span is not changed by setting the clock', () => {
  const since = steadyMs()
  device.ms -= DAY_MS
  pass(MINUTE_MS)
  expect(steadyMs() - since).toBe(MINUTE_MS)
})
