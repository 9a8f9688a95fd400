/*
 * Runs the update logic through the real API client, with the device modules mocked and the
 * server's answers given by each test. What the logic remembers, such as the time of its last
 * check, goes through the mocked token store, so a test sets up a state there, moves the fake
 * clock and then looks at what was asked, downloaded or restarted. The clock has to move forward
 * from test to test, or a check would count as just done.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { readAppFacts } from '@/device/system/appFacts'
import { downloadUpdate, isUpdateAvailable, reloadApp, setUpdateChannel } from '@/device/system/updates'
import { setRestarting } from '@/services/restart'
import { answerRequests } from '@/services/testing'
import { wait } from '@/services/wait'
import { useOtaSheetStore } from '@/stores/app/otaSheet'
import {
  applyTestUpdateAtLaunch,
  checkAppUpdate,
  loadTestChannelOn,
  restoreUpdateChannel,
  showWhatsNewIfUpdated,
  switchTestChannel,
} from './appUpdate'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/network')
jest.mock('@/device/system/appFacts', () => ({ readAppFacts: jest.fn(() => ({})) }))
jest.mock('@/device/system/updates', () => ({
  updatesEnabled: () => true,
  isUpdateAvailable: jest.fn(),
  downloadUpdate: jest.fn(),
  setUpdateChannel: jest.fn(),
  reloadApp: jest.fn(),
}))

const MINUTE_MS = 60_000
const HOUR_MS = 60 * MINUTE_MS

/**
 * Whatever a test does not name is null: without a version no app is too old, and without an
 * update date no notes are shown.
 */
const facts = (known: { version?: string; updateCreatedAt?: Date }) =>
  jest.mocked(readAppFacts).mockReturnValue({
    version: null,
    build: null,
    runtimeVersion: null,
    updateId: null,
    updateCreatedAt: null,
    ...known,
  })
const setTestChannel = (on: boolean) =>
  on ? tokenStore.set('update_channel_override', 'staging') : tokenStore.remove('update_channel_override')
/**
 * Undefined when no channel was set since the last reset; null stands for the usual channel.
 */
const channel = () => jest.mocked(setUpdateChannel).mock.lastCall?.[0]

/**
 * The start of the running test. Each step of 48 hours is twice the longest interval, the 24 hours
 * between version checks.
 */
let now = Date.parse('2026-12-01T00:00:00Z')
beforeEach(async () => {
  // Whatever an earlier test has checked is due again.
  now += 48 * HOUR_MS
  jest.useFakeTimers({ now })
  facts({})
  jest.mocked(isUpdateAvailable).mockReset().mockResolvedValue(false)
  jest.mocked(downloadUpdate).mockReset().mockResolvedValue()
  jest.mocked(reloadApp).mockReset().mockResolvedValue()
  jest.mocked(setUpdateChannel).mockReset()
  answerRequests({ 'GET /app/version-check': { minVersion: '' } })
  await setTestChannel(false)
})
afterEach(() => {
  // The mocked reload only resolves, so the app lives on with its restarting flag up, and the
  // request interceptor would refuse the requests of the next test.
  setRestarting(false)
  jest.useRealTimers()
})

/** What a call gives that takes its time. */
async function result<T>(call: Promise<T>): Promise<T> {
  // Half a minute outlasts both launch limits together, 2.5 and 8 seconds. The call has already
  // begun when it is passed in, so its timers are there to run.
  await jest.advanceTimersByTimeAsync(MINUTE_MS / 2)
  return call
}

describe('the minimum version', () => {
  // Parts compare as numbers: 9 is below 10, though as text "1.9.5" would sort after "1.10.0". A
  // missing last part counts as zero, and an unknown version blocks nobody.
  test.each([
    ['1.9.5', true],
    ['1.10', false],
    [undefined, false],
  ])('1.10.0 blocks %s: %s, and only an app that may go on looks for updates', async (version, blocked) => {
    facts({ version })
    answerRequests({ 'GET /app/version-check': { minVersion: '1.10.0' } })
    expect(await checkAppUpdate()).toEqual({ blocked })
    expect(isUpdateAvailable).toHaveBeenCalledTimes(blocked ? 0 : 1)
  })

  test('holds without a network, until the server takes it back', async () => {
    facts({ version: '1.0' })
    answerRequests({ 'GET /app/version-check': { minVersion: '1.1' } })
    await checkAppUpdate()
    // A day later the version check is due again. Its request fails, so the stored 1.1 stays and
    // still blocks 1.0.
    jest.setSystemTime(now + 24 * HOUR_MS)
    answerRequests({})
    expect(await checkAppUpdate()).toEqual({ blocked: true })

    const requests = answerRequests({ 'GET /app/version-check': { minVersion: '' } })
    // The failed check at 24 hours was marked as done too, so the next is due at 48 hours and not
    // a millisecond sooner.
    jest.setSystemTime(now + 48 * HOUR_MS - 1)
    expect(await checkAppUpdate()).toEqual({ blocked: true })
    expect(requests).toEqual([])
    jest.setSystemTime(now + 48 * HOUR_MS)
    expect(await checkAppUpdate()).toEqual({ blocked: false })
    // The last check was made at this very time. Without this step the next test would start at
    // the same moment and find its version check not yet due.
    now += 48 * HOUR_MS
  })
})

// The last column is the number of checks in all. An interval that has passed exactly counts as
// due: six hours give a second check, five do not.
test.each([
  ['five hours', 5 * HOUR_MS, false, 1],
  ['six hours', 6 * HOUR_MS, false, 2],
  ['59 seconds on the test channel', MINUTE_MS - 1000, true, 1],
  ['a minute on the test channel', MINUTE_MS, true, 2],
])('looks for updates again after %s', async (_, passedMs, isTest, checks) => {
  await setTestChannel(isTest)
  // The check is marked before it is made, so even a failed one has to wait out the interval.
  jest.mocked(isUpdateAvailable).mockRejectedValueOnce(new Error('offline'))
  await checkAppUpdate()
  jest.mocked(isUpdateAvailable).mockResolvedValue(true)
  jest.setSystemTime(now + passedMs)
  await checkAppUpdate()
  expect(isUpdateAvailable).toHaveBeenCalledTimes(checks)
  // The first check fails and downloads nothing, so there is one download fewer than there are
  // checks.
  expect(downloadUpdate).toHaveBeenCalledTimes(checks - 1)
  // An update found this way waits for the next start.
  expect(reloadApp).not.toHaveBeenCalled()
})

describe('a start on the test channel', () => {
  const found = (afterMs: number, isAvailable = true) =>
    jest.mocked(isUpdateAvailable).mockImplementation(() => wait(afterMs).then(() => isAvailable))
  const downloaded = (afterMs: number) => jest.mocked(downloadUpdate).mockImplementation(() => wait(afterMs))

  // Each limit runs on its own: 2400 of 2500 ms for the answer and then 7900 of 8000 ms for the
  // download pass, though together they take 10.3 seconds. 2600 or 8100 ms lose the race against
  // the wait.
  test.each<[string, () => unknown, boolean]>([
    ['an update that comes in time', () => [found(2400), downloaded(7900)], true],
    ['a slow answer', () => found(2600), false],
    ['a slow download', () => [found(0), downloaded(8100)], false],
    ['no update', () => found(0, false), false],
    ['a failed check', () => jest.mocked(isUpdateAvailable).mockRejectedValue(new Error('offline')), false],
    ['a failed restart', () => [found(0), jest.mocked(reloadApp).mockRejectedValue(new Error('no'))], false],
    ['the usual channel', () => [found(0), setTestChannel(false)], false],
  ])('whether it restarts into the newest update: %s', async (_, arrange, restarts) => {
    await setTestChannel(true)
    arrange()
    expect(await result(applyTestUpdateAtLaunch())).toBe(restarts)
  })

  test('does so once a minute at most', async () => {
    await setTestChannel(true)
    jest.mocked(isUpdateAvailable).mockResolvedValue(true)
    // The refused try at 59,999 ms leaves no mark, so the minute still counts from the first
    // restart and is over at 60,000 ms.
    for (const [afterMs, restarts] of [
      [0, true],
      [MINUTE_MS - 1, false],
      [MINUTE_MS, true],
    ] as const) {
      // Sets the time from the start of the test, which also takes back the half minute that the
      // previous call let pass.
      jest.setSystemTime(now + afterMs)
      expect(await result(applyTestUpdateAtLaunch())).toBe(restarts)
    }
  })
})

describe('switching the test channel', () => {
  test.each([true, false])('is kept, and restarts into its newest update: %s', async on => {
    // Starting from the opposite setting makes sure that the switch has something to change.
    await setTestChannel(!on)
    jest.mocked(isUpdateAvailable).mockResolvedValue(true)
    expect(await result(switchTestChannel(on))).toEqual({ ok: true })
    // The stored choice and the channel given to the updater must agree, or the next start would
    // go back to another channel.
    expect([await loadTestChannelOn(), channel()]).toEqual([on, on ? 'staging' : null])
    expect(downloadUpdate).toHaveBeenCalledTimes(1)
    expect(reloadApp).toHaveBeenCalledTimes(1)
  })

  test.each([true, false])('changes nothing when it fails: %s', async on => {
    await setTestChannel(!on)
    jest.mocked(isUpdateAvailable).mockRejectedValue(new Error('offline'))
    expect(await switchTestChannel(on)).toEqual({ ok: false, message: 'offline' })
    // The new channel was already saved when the check failed, so the last channel set shows that
    // the old one was put back.
    expect([await loadTestChannelOn(), channel()]).toEqual([!on, on ? null : 'staging'])
    expect(reloadApp).not.toHaveBeenCalled()
  })

  test('holds at the next start', async () => {
    await restoreUpdateChannel()
    expect(setUpdateChannel).not.toHaveBeenCalled()
    await setTestChannel(true)
    await restoreUpdateChannel()
    expect(channel()).toBe('staging')
  })
})

test('each update tells once what it has changed, except the first after an installation', async () => {
  const { close } = useOtaSheetStore.getState()
  // Plays one start of the app with an update of that date. The sheet is closed first, so that
  // notes seen afterwards come from this start; null means it stayed closed.
  const notesAfter = async (updateCreatedAt: string | undefined, answers: object) => {
    close()
    facts({ updateCreatedAt: updateCreatedAt ? new Date(updateCreatedAt) : undefined })
    answerRequests({ ...answers })
    await showWhatsNewIfUpdated()
    const { visible, notes } = useOtaSheetStore.getState()
    return visible ? notes : null
  }
  const answers = { 'GET /app/release-notes': { notes: [{ text: '하나' }, { text: ' ' }, {}, { text: '둘' }] } }
  expect(await notesAfter(undefined, answers)).toBeNull()
  // With no earlier date stored this counts as a fresh installation: the date is kept and nothing
  // is shown.
  expect(await notesAfter('2026-11-01', answers)).toBeNull()
  // Blank and missing texts are dropped, which leaves two of the four notes.
  expect(await notesAfter('2026-11-02', answers)).toEqual(['하나', '둘'])
  expect(await notesAfter('2026-11-02', answers)).toBeNull()
  // Notes that could not be read are not asked for again.
  expect(await notesAfter('2026-11-03', {})).toBeNull()
  // The date was stored before the request failed, so this update counts as seen.
  expect(await notesAfter('2026-11-03', answers)).toBeNull()
  expect(await notesAfter('2026-11-04', { 'GET /app/release-notes': { notes: [{ text: '' }] } })).toBeNull()
})
