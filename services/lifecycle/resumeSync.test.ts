/*
 * Checks what happens when the app comes back to the front: the bell learns which arrivals the
 * tray announces, shown queries are fetched again, announced letters are verified and the time
 * zone is sent. `leaveFor` plays the app states in order, and since the handler starts its work
 * without returning a promise, the tests advance the fake timers to let it run. `leftAt` lives in
 * the module and outlasts a test, so each absence has to begin with its own 'background'.
 */
import { QueryClient, QueryObserver } from '@tanstack/react-query'
import { presentedPushes } from '@/device/system/notifications'
import { timeZoneName } from '@/device/system/timeZone'
import { answerRequests, refusal } from '@/services/testing'
import { useResumeSyncStore } from '@/stores/app/resumeSync'
import { onAppStateForBell, syncTimezone, verifyPresentedLetters } from './resumeSync'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/notifications', () => ({ presentedPushes: jest.fn(), listenForPushes: () => {} }))
jest.mock('@/device/system/timeZone', () => ({ timeZoneName: jest.fn() }))

const REPORT = 'POST /me/client-diag'
const cache = new QueryClient({ defaultOptions: { queries: { retry: false } } })

beforeEach(() => {
  jest.useFakeTimers()
  // The reset drops earlier calls as well as earlier answers, which a check that the tray was not
  // read relies on.
  jest.mocked(presentedPushes).mockReset().mockResolvedValue([])
})
afterEach(() => {
  cache.clear()
  jest.useRealTimers()
})

const leaveFor = (ms: number, signedIn = true) => {
  onAppStateForBell('background', cache, signedIn)
  jest.advanceTimersByTime(ms)
  // 'inactive' on the way back must neither restart the clock nor count as a return.
  onAppStateForBell('inactive', cache, signedIn)
  onAppStateForBell('active', cache, signedIn)
}

test('a return after a while fetches what is shown, while the bell knows what waits in the tray', async () => {
  const load = jest.fn(() => new Promise(() => {})) // a server that never answers
  const shown = new QueryObserver(cache, { queryKey: ['pointTransactions'], queryFn: load })
  const stop = shown.subscribe(() => {})
  jest.mocked(presentedPushes).mockResolvedValue([
    { id: '1', data: { type: 'system_letter_arrived', letterId: 's' } },
    { id: '2', data: { type: 'notice_share', token: 't' } },
    { id: '3', data: { type: 'letter_liked', messageId: 'l' } },
    { id: '4', data: { type: 'memorial_arrived', masked: true, pv: { memorialId: 'm' } } },
  ])

  // None of these three may read the tray: the first is 1 ms short, the second is signed out, and
  // the third has no absence to measure because the signed-out return has already used it up.
  leaveFor(2999)
  leaveFor(5000, false)
  onAppStateForBell('active', cache, true)
  await jest.advanceTimersByTimeAsync(0)
  expect(presentedPushes).not.toHaveBeenCalled()

  leaveFor(3000)
  await jest.advanceTimersByTimeAsync(0)
  // Exactly 3000 ms is enough. A like is not an arrival, and the masked memorial yields no id, so
  // two of the four pushes remain.
  expect(useResumeSyncStore.getState().pendingIds).toEqual(['system_letter:s', 'notice_share:t'])
  // As the fetch never settles, only the limit of 8000 ms ends the sync and empties the list.
  await jest.advanceTimersByTimeAsync(8000)
  expect(useResumeSyncStore.getState().pendingIds).toEqual([])
  stop()
})

test('what is shown is fetched again, and a tray that can’t be read stops nothing', async () => {
  const load = jest.fn(async () => [])
  const stop = new QueryObserver(cache, { queryKey: ['memorials'], queryFn: load }).subscribe(() => {})
  await jest.advanceTimersByTimeAsync(0)
  jest.mocked(presentedPushes).mockRejectedValue(new Error('no tray'))
  leaveFor(3000)
  await jest.advanceTimersByTimeAsync(0)
  // Once for the subscription and once for the return. The unreadable tray counts as an empty one,
  // so the fetching goes ahead.
  expect(load).toHaveBeenCalledTimes(2)
  expect(useResumeSyncStore.getState().pendingIds).toEqual([])
  stop()
})

test('announced letters that are missing or not there yet are reported once, at most five', async () => {
  const letter = (id: string, arrivedAt: string) => ({ id, arrivedAt, gallery: [] })
  const memorials = [letter('here', '2020-01-01T00:00:00Z'), letter('early', '2099-01-01T00:00:00Z')]
  const requests = answerRequests({ 'GET /memorials': { memorials }, [REPORT]: {} })
  const reports = () => requests.filter(({ call }) => call === REPORT).map(({ body }) => body)

  // An id that is not a memorial's ends the check before anything is fetched.
  await verifyPresentedLetters(['notice_share:t'], cache)
  expect(requests).toEqual([])

  // Only the first five are looked at, so 'sixth' goes unreported though the list lacks it. 'here'
  // has arrived and is fine, 'early' is dated 2099, and the second 'lost' adds no report of its
  // own.
  const ids = ['here', 'early', 'lost', 'lost', 'here', 'sixth']
  await verifyPresentedLetters(
    ids.map(id => `memorial:${id}`),
    cache,
  )
  // Reports are sent without being awaited, so they need this turn to go out. They are matched
  // loosely because one also carries the current time.
  await jest.advanceTimersByTimeAsync(0)
  expect(reports()).toMatchObject([
    { kind: 'push_letter_not_arrived_yet', detail: { id: 'early', arrivedAt: '2099-01-01T00:00:00Z' } },
    { kind: 'push_letter_not_in_list', detail: { id: 'lost', listSize: 2 } },
  ])
})

test('a list that can’t be fetched is reported', async () => {
  const requests = answerRequests({ 'GET /memorials': refusal(503, 'busy'), [REPORT]: {} })
  await verifyPresentedLetters(['memorial:x'], cache)
  await jest.advanceTimersByTimeAsync(0)
  // The first request is the one for the list, the second the report on its failure.
  expect(requests[1]?.body).toEqual({ kind: 'push_letter_fetch_failed', detail: { ids: ['x'], why: 'http_503' } })
})

test('the server learns at each return where the device in hand is, and a failure is told to nobody', async () => {
  // The first call meets the refusal and must still resolve; the second asks again with the same
  // zone. Without a zone no request is made, so the count stays at two.
  const answers = [refusal(503, 'busy'), {}]
  const requests = answerRequests({ 'POST /me/timezone': () => answers.shift() })
  const zone = jest.mocked(timeZoneName).mockReturnValue('Asia/Seoul')
  for (let i = 0; i < 2; i++) await syncTimezone()
  expect(requests.map(({ body }) => body)).toEqual(Array(2).fill({ timezone: 'Asia/Seoul' }))
  zone.mockReturnValue(null)
  await syncTimezone()
  expect(requests).toHaveLength(2)
})
