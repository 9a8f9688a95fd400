/*
 * Runs the restart on fake timers and reads its timing from the saved restart time. It also checks
 * that requests are held back meanwhile and let through again when the reload fails.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { unblockRequests } from '@/device/system/network'
import { reloadApp } from '@/device/system/updates'
import { api } from './api'
import { isRestarting, OTA_RESTART_KEY, requestEnded, requestStarted, restartForUpdate, setRestarting } from './restart'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/updates', () => ({ reloadApp: jest.fn() }))

const send = jest.fn()
beforeEach(() => {
  jest.useFakeTimers({ now: 0 })
  Object.assign(globalThis, {
    fetch: jest.fn(),
    XMLHttpRequest: class {
      send() {
        send()
      }
    },
  })
})
afterEach(() => {
  setRestarting(false)
  unblockRequests()
  jest.useRealTimers()
})

// The clock starts at 0, so the saved time is the length of the wait. Idle: 700 + 950 = 1650. A
// request that ends at 1010 is noticed by the look at 1050, and 1050 + 950 = 2000. One that stays
// open is given up at 3000, which makes 3950.
test.each([
  ['at once when nothing is open', 0, 1650],
  ['when the last request has ended', 1010, 2000],
  ['after four seconds when one never ends', 60_000, 3950],
])('the app restarts %s', async (_, endsAt, restartsAt) => {
  requestStarted()
  setTimeout(requestEnded, endsAt)
  restartForUpdate()
  // This also reaches the end of the longest request, which brings the shared count back to 0 for
  // the next test.
  await jest.advanceTimersByTimeAsync(60_000)
  expect(await tokenStore.get(OTA_RESTART_KEY)).toBe(String(restartsAt))
})

test('no request gets out before a restart, and all do again when it fails', async () => {
  jest.mocked(reloadApp).mockRejectedValueOnce(new Error('no update'))
  // Not awaited yet: its waits pass only when the timers are advanced below.
  const restart = restartForUpdate()
  await expect(api.get('/letters')).rejects.toThrow('app_restarting')
  await expect(fetch('/letters')).rejects.toThrow('app_restarting')
  expect(() => new XMLHttpRequest().send()).toThrow('app_restarting')

  await jest.advanceTimersByTimeAsync(5000)
  await restart
  expect(isRestarting()).toBe(false)
  new XMLHttpRequest().send()
  expect(send).toHaveBeenCalledTimes(1)
  fetch('/letters')
  expect(fetch).toHaveBeenCalledTimes(1)
})
