/*
 * Checks on fake timers how long `withinTime` lets a request run. `ask` plays a request with
 * progress and an end at given seconds; the table pairs such courses with the outcome.
 */
import { AxiosHeaders, type AxiosResponse } from 'axios'
import { withinTime } from './timeLimit'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/** The request comes to an end, or more of it goes out or comes in, after so many seconds. */
const ask = (secondsOfProgress: number[], answeredAfter: number, data?: string) => {
  const config = { headers: new AxiosHeaders(), timeout: 10_000, data }
  const answer = withinTime(config, ({ signal, onUploadProgress, onDownloadProgress }) => {
    // With data, progress counts as upload, otherwise as download.
    const hear = data ? onUploadProgress : onDownloadProgress
    for (const seconds of secondsOfProgress) {
      setTimeout(() => hear?.({ loaded: 1, bytes: 1, lengthComputable: false }), 1000 * seconds)
    }
    return new Promise<AxiosResponse>((resolve, reject) => {
      signal?.addEventListener?.('abort', reject)
      setTimeout(resolve, 1000 * answeredAfter)
    })
  })
  return answer.then(
    () => 'answered',
    error => error.code,
  )
}

/**
 * At 10 bytes per millisecond this would add 260 seconds, but the addition stops at 60. With the
 * timeout of 10 the limit is 70: gaps of 50 seconds pass, silence until 80 does not.
 */
const SPOKEN = 'x'.repeat(2_600_000)

test.each([
  ['a quick answer', [], 1, undefined, 'answered'],
  ['no answer', [], 11, undefined, 'ETIMEDOUT'],
  ['a long answer on a slow line', [9, 18, 27], 36, undefined, 'answered'],
  ['one that breaks off', [9, 18], 36, undefined, 'ETIMEDOUT'],
  ['an answer to nine handwritten pages', [], 30, 'x'.repeat(220_000), 'answered'],
  ['two spoken minutes on a slow line', [50, 100, 150], 200, SPOKEN, 'answered'],
  ['the same on a line that carries nothing', [], 80, SPOKEN, 'ETIMEDOUT'],
])('%s', async (_, progress, answeredAfter, data, end) => {
  const result = ask(progress, answeredAfter, data)
  // Must outlast the longest course, 200 seconds.
  await jest.advanceTimersByTimeAsync(240_000)
  expect(await result).toBe(end)
})
