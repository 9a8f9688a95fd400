/*
 * Tests the hooks that react to time, writes, screens and the app's coming and going. The modules
 * for the route, notification taps, updates and the restart are mocked, so that a test can choose
 * what they answer or count their calls. Fake timers run in each test: pass moves the clock, and
 * appBecomes plays the user leaving the app or returning to it.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useUpdates } from '@/components/shell/updates/useUpdates'
import { appBecomes } from '@/device/testing'
import { api } from '@/services/api'
import { checkAppUpdate } from '@/services/app/appUpdate'
import { queryClient } from '@/services/lifecycle/queryClient'
import { restartForUpdate } from '@/services/restart'
import { answerRequests } from '@/services/testing'
import { useForegroundTask } from './appState'
import { useEngagement } from './useEngagement'
import { useUsageRefresh } from './useUsageRefresh'

/**
 * Jest lifts its mock calls above the imports and lets a factory refer to outer variables whose
 * names begin with mock. The factories below wrap them in functions, so they are read at the call,
 * when they have their values.
 */
const mockPath = jest.fn(() => '/')
const mockHasJustTapped = jest.fn(() => false)
jest.mock('expo-router', () => ({ usePathname: () => mockPath() }))
jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/shell/incoming/usePushNavigation', () => ({ hasJustTapped: () => mockHasJustTapped() }))
jest.mock('@/device/system/updates', () => ({ isUpdateWaiting: () => true }))
// The rest of the module stays real; just the restart is replaced, so that it can be counted.
jest.mock('@/services/restart', () => ({
  ...jest.requireActual('@/services/restart'),
  restartForUpdate: jest.fn(),
}))
jest.mock('@/services/app/appUpdate', () => ({
  restoreUpdateChannel: async () => {},
  checkAppUpdate: jest.fn(async () => ({ blocked: false })),
  showWhatsNewIfUpdated: async () => {},
}))

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('however many writes come, the figures are fetched twice after the last', async () => {
  const refetch = jest.spyOn(queryClient, 'refetchQueries').mockResolvedValue()
  answerRequests({ 'POST /messages': {} })
  renderHook(() => useUsageRefresh())
  for (let write = 0; write < 3; write++) {
    await api.post('/messages')
    await pass(100)
  }
  // The last write is now 399 ms old and the first 599 ms, and still nothing is fetched, because
  // each write starts the wait anew. The 3000 ms that follow hold both rounds, each with the two
  // keys.
  await pass(299)
  expect(refetch).toHaveBeenCalledTimes(0)
  await pass(3000)
  expect(refetch.mock.calls.map(([filter]) => filter?.queryKey)).toEqual([
    ['ai-usage'],
    ['velu-stats'],
    ['ai-usage'],
    ['velu-stats'],
  ])
})

test('a task runs when its condition comes true and at each return while it holds', async () => {
  const task = jest.fn()
  const { rerender } = renderHook(({ isOn }: { isOn: boolean }) => useForegroundTask(isOn, task), {
    initialProps: { isOn: false },
  })
  await appBecomes('active')
  expect(task).toHaveBeenCalledTimes(0)
  rerender({ isOn: true })
  await appBecomes('background')
  await appBecomes('active')
  // One call for the condition coming true and one for the return. Going to the background adds
  // none.
  expect(task).toHaveBeenCalledTimes(2)
  rerender({ isOn: false })
  await appBecomes('active')
  expect(task).toHaveBeenCalledTimes(2)
})

// The numbers are the minutes away and the restarts expected. The limit lies between 29 and 31
// minutes, and even past it there is no restart while a letter is being written or when a
// notification brought the user back.
test.each([
  ['31 minutes away, on a tab', '/people', 31, 1],
  ['31 minutes away, writing a letter', '/message/compose', 31, 0],
  ['29 minutes away', '/people', 29, 0],
  ['31 minutes away, back by a notification', '/people', 31, 0, true],
])('restart into a waiting update: %s', async (_, path, minutes, restarts, byNotification = false) => {
  mockPath.mockReturnValue(path)
  mockHasJustTapped.mockReturnValue(byNotification)
  // The mock is shared by all rows, so the calls of the row before have to be forgotten.
  jest.mocked(restartForUpdate).mockClear()
  const { unmount } = renderHook(() => useUpdates(true))
  await appBecomes('background')
  await pass(minutes * 60_000)
  await appBecomes('active')
  expect(restartForUpdate).toHaveBeenCalledTimes(restarts)
  unmount()
})

test('an app that is too old stays closed while a later check fails', async () => {
  // The check on mount is answered with blocked, and the one at the first return fails, which must
  // leave the app closed. The second return gets the mock's usual answer, not blocked, and opens
  // it.
  jest.mocked(checkAppUpdate).mockResolvedValueOnce({ blocked: true }).mockRejectedValueOnce(new Error())
  const { result } = renderHook(() => useUpdates(false))
  await pass(0)
  expect(result.current).toBe(true)
  await appBecomes('active')
  expect(result.current).toBe(true)
  await appBecomes('active')
  expect(result.current).toBe(false)
})

const useReports = ({ signedIn }: { signedIn: boolean }) => useEngagement(signedIn)

test('the time in front is reported when it was long enough to count, and never more than ten minutes', async () => {
  const reports = answerRequests({})
  // Picks the reported milliseconds out of all requests, as screen views are sent by the same
  // hook.
  const engaged = () =>
    reports.filter(({ call }) => call.includes('engagement')).map(({ body }) => (body as { ms: number }).ms)
  const { rerender } = renderHook(useReports, { initialProps: { signedIn: true } })
  // 900 ms in front is too short to be reported, and the minute in the background doesn't count.
  // The next 5000 ms are reported as they are.
  await pass(900)
  await appBecomes('background')
  await pass(60_000)
  await appBecomes('active')
  await pass(5000)
  await appBecomes('background')
  await appBecomes('active')
  // Moves the clock by twenty minutes without running a timer. Signing out then ends the stretch,
  // and its 1,200,000 ms are reported as 600,000.
  jest.setSystemTime(Date.now() + 1_200_000) // a phone that dozes runs no timers
  rerender({ signedIn: false })
  await pass(0)
  expect(engaged()).toEqual([5000, 600_000])
})

test('each screen is reported once, and only what someone signed in sees', async () => {
  const reports = answerRequests({})
  mockPath.mockReturnValue('/login')
  const { rerender } = renderHook(useReports, { initialProps: { signedIn: false } })
  // The login screen is rendered signed out and must not be reported. The repeated path in the
  // loop stands for a render without a change of screen, so three renders make two reports.
  for (const path of ['/notifications', '/notifications', '/calendar']) {
    mockPath.mockReturnValue(path)
    rerender({ signedIn: true })
  }
  await pass(0)
  const seen = reports.filter(({ call }) => call.includes('screen-view')).map(({ body }) => body)
  expect(seen).toEqual([
    { screen: '/notifications', platform: 'android' },
    { screen: '/calendar', platform: 'android' },
  ])
})
