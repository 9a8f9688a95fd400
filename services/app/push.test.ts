/*
 * Runs registerPush and unregisterPush against a mocked device and scripted server answers, and
 * compares the requests they send. What push.ts remembers (its token, the time of a refusal,
 * whether it has asked) outlives a test, so the setup moves the clock on and signs out first.
 * Nothing resets the flag for having asked, so the test that expects the one prompt has to come
 * first.
 */
import { askForNotifications, notificationPermission, pushToken, setBadge } from '@/device/system/notifications'
import { answerRequests, refusal } from '@/services/testing'
import { registerPush, unregisterPush } from './push'

jest.mock('@/device/storage/tokenStore')
/**
 * Jest lifts the mock factories above this line and lets them name it only because it starts with
 * "mock". It is read at each call, so a test can change it midway.
 */
const mockDevice = { isPhysical: true, id: 'd1', model: 'Pixel' }
jest.mock('@/device/system/deviceFacts', () => ({ readDeviceFacts: () => mockDevice }))
jest.mock('@/device/system/notifications', () => ({
  ensureAndroidChannel: async () => {},
  pushProjectId: () => 'project',
  notificationPermission: jest.fn(),
  askForNotifications: jest.fn(),
  pushToken: jest.fn(),
  setBadge: jest.fn(),
  listenForPushes: () => {},
}))

const permission = jest.mocked(notificationPermission)
const ask = jest.mocked(askForNotifications)
const DENIED = { status: 'denied', canAskAgain: true } as const

const REGISTER = 'POST /me/push-token'
const WITHDRAW = 'DELETE /me/push-token'
const REPORT = 'POST /me/push-token-failure'
const ACCEPTED = { [REGISTER]: {}, [WITHDRAW]: {}, [REPORT]: {} }
const report = (reason: string) => ({ call: REPORT, body: { reason, platform: 'android' } })

/**
 * Grows from test to test. A refusal at 900,000 ms into one test is 2,700,000 ms old when the next
 * begins, well past the pause of 900,000.
 */
let now = Date.now()
beforeEach(async () => {
  // What the app remembers of earlier tests has run out by then.
  now += 3_600_000
  jest.useFakeTimers({ now })
  mockDevice.isPhysical = true
  permission.mockReset().mockResolvedValue({ status: 'granted', canAskAgain: true })
  ask.mockReset().mockResolvedValue(DENIED)
  jest.mocked(setBadge).mockReset().mockResolvedValue()
  jest.mocked(pushToken).mockReset().mockResolvedValue('token')
  answerRequests(ACCEPTED)
  // Withdraws a token left by the test before, so that this request stays out of the list the next
  // test collects. It needs the setBadge mock above to give a promise again.
  await unregisterPush()
})
afterEach(() => jest.useRealTimers())

test('the app asks by itself once, and again only for a user who wants it', async () => {
  permission.mockResolvedValue(DENIED)
  const requests = answerRequests(ACCEPTED)
  expect(await registerPush()).toBeNull()
  expect(ask).toHaveBeenCalledTimes(1)
  // The report goes out before the withdrawal, which names no token here, unlike that of a
  // sign-out.
  expect(requests).toMatchObject([report('permission_denied'), { call: WITHDRAW, body: undefined }])

  // One millisecond short of the pause: the call ends before it even looks at the permission.
  jest.setSystemTime(now + 899_999)
  expect(await registerPush()).toBeNull()
  expect(permission).toHaveBeenCalledTimes(1)

  // The pause is over, so the permission is read again, but the prompt isn't repeated.
  jest.setSystemTime(now + 900_000)
  expect(await registerPush()).toBeNull()
  expect(permission).toHaveBeenCalledTimes(2)
  expect(ask).toHaveBeenCalledTimes(1)

  // This second refusal has begun a new pause; a user's own wish passes over both it and the
  // earlier prompt.
  ask.mockResolvedValue({ status: 'granted', canAskAgain: true })
  expect(await registerPush({ userInitiated: true })).toBe('token')
})

test('two calls at once make one registration, which a sign-out takes back', async () => {
  const requests = answerRequests(ACCEPTED)
  // The second call gets the promise of the first, whatever its own option says.
  expect(await Promise.all([registerPush(), registerPush({ userInitiated: true })])).toEqual(['token', 'token'])
  await unregisterPush()
  // The token is already forgotten, so this sends nothing more.
  await unregisterPush()
  expect(requests).toMatchObject([
    { call: REGISTER, body: { token: 'token', platform: 'android', deviceId: 'd1', deviceName: 'Pixel' } },
    { call: WITHDRAW, body: { token: 'token' } },
  ])
  expect(setBadge).toHaveBeenLastCalledWith(0)
})

test('a failure that may pass is tried again after 1.5 and 4 seconds', async () => {
  const answers = [refusal(503, 'busy'), refusal(503, 'busy'), {}]
  const requests = answerRequests({ [REGISTER]: () => answers.shift() })
  const token = registerPush()
  // Attempts fall at 0, 1500 and 5500 ms, so at 5499 only two have been made.
  await jest.advanceTimersByTimeAsync(5499)
  expect(requests).toHaveLength(2)
  await jest.advanceTimersByTimeAsync(1)
  expect(await token).toBe('token')
})

// Only an error whose text speaks of a timeout, network or fetch is retried, and its report ends
// with the number of retries.
test.each([
  ['a refusal', new Error('bad project'), 'exception_bad project'],
  ['no network', new Error('Network request failed'), 'exception_Network request failed (재시도 2회 후)'],
])('a registration ended by %s is reported', async (_, failure, reason) => {
  jest.mocked(pushToken).mockRejectedValue(failure)
  const requests = answerRequests(ACCEPTED)
  const token = registerPush()
  await jest.advanceTimersByTimeAsync(5500)
  expect(await token).toBeNull()
  expect(requests).toMatchObject([report(reason)])
})

test('an emulator registers nothing', async () => {
  mockDevice.isPhysical = false
  const requests = answerRequests(ACCEPTED)
  expect(await registerPush({ userInitiated: true })).toBeNull()
  expect(requests).toEqual([])
})
