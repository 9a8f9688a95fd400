/*
 * Drives the hook through a fake phone that holds the last tap and the registered listeners, and
 * checks which routes are pushed, when the scrim shows and what is fetched anew. Time is faked
 * because the behaviour is made of delays, which the tests probe to the millisecond. The hook's
 * module remembers the last followed push from one test to the next, so each test uses ids of its
 * own.
 */
import { act } from '@testing-library/react-native'
import { router } from 'expo-router'
import type { Push } from '@/device/system/notifications'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { bannerRemainingMs } from '@/stores/app/pushBanner'
import { usePushLoadingStore } from '@/stores/app/pushLoading'
import { usePushNavigation } from './usePushNavigation'

jest.mock('@/device/storage/tokenStore')
jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))
/**
 * Jest lifts the jest.mock calls above the imports and lets their factories use outer variables
 * whose names start with mock. The factories touch them inside functions, because the variables
 * have no value yet when the factories run.
 */
const mockUnlock = jest.fn()
jest.mock('@/services/account/privateViewQueries', () => ({ usePrivateView: () => ({ unlock: mockUnlock }) }))
const mockPhone = { lastTap: null as Push | null, tap: (_: Push) => {}, arrive: (_: Push) => {} }
jest.mock('@/device/system/notifications', () => ({
  listenForPushes: () => {},
  lastTappedPush: () => mockPhone.lastTap,
  forgetTappedPush: () => {
    mockPhone.lastTap = null
  },
  onPushTapped: (listener: (push: Push) => void) => {
    mockPhone.tap = listener
    // After the hook has stopped listening, a tap reaches nobody.
    return () => {
      mockPhone.tap = () => {}
    }
  },
  onPushArrived: (listener: (push: Push) => void) => {
    mockPhone.arrive = listener
    return () => {}
  },
}))

const push = jest.mocked(router.push)
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const isScrimShown = () => usePushLoadingStore.getState().visible
const letter = (id: string): Push => ({ id, data: { type: 'memorial_arrived', memorialId: id } })

beforeEach(() => {
  jest.useFakeTimers()
  push.mockClear()
  mockUnlock.mockReset()
  answerRequests({})
})
afterEach(() => jest.useRealTimers())

test('the tap that opened the app is followed once the app can be used, and only once', async () => {
  mockPhone.lastTap = letter('a')
  // Disabled, the hook leaves the last tap where it is, so it is still there to be followed later.
  const { rerender } = renderQueryHook<void, boolean>(usePushNavigation, false)
  await wait(0)
  expect(push).not.toHaveBeenCalled()

  rerender(true)
  // The same push now comes both ways. Following the last tap first awaits the token store, so
  // this live one goes ahead and the other is dropped as its duplicate.
  mockPhone.tap(letter('a'))
  await wait(500)
  expect(push.mock.calls).toEqual([['/memorial/a']])
  expect(mockPhone.lastTap).toBeNull()
  expect(useNotificationSeenStore.getState().seenIds.has('memorial:a')).toBe(true)

  // 500 + 4000 ms have passed since the tap, more than the 4000 in which an equal id counts as the
  // same tap. Live taps are not held against the stored list, so this one is followed.
  await wait(4000)
  mockPhone.tap(letter('a'))
  await wait(0)
  expect(push).toHaveBeenCalledTimes(2)
})

test('a tap that opened the app is not followed again when the app restarts in place', async () => {
  const start = async (tap: Push) => {
    mockPhone.lastTap = tap
    const { unmount } = renderQueryHook(() => usePushNavigation(true))
    await wait(5000)
    unmount()
  }
  await start(letter('old'))
  await start(letter('newer'))
  // The last followed id is 'newer' by now, so the check for equal taps would let 'old' through.
  // What stops it is the stored list, where 'old' still stands behind 'newer'.
  await start(letter('old'))
  expect(push.mock.calls).toEqual([['/memorial/old'], ['/memorial/newer']])
})

test('a scrim covers a fetch that takes long, and the screen opens after 6 seconds whatever comes of it', async () => {
  const { cache } = renderQueryHook(() => usePushNavigation(true))
  // A refetch that never ends leaves the race to the 6000 ms wait: 149 + 1 + 5849 bring the clock
  // to 5999, and the next millisecond pushes the route.
  const invalidate = jest.spyOn(cache, 'invalidateQueries').mockReturnValue(new Promise(() => {}))
  mockPhone.tap(letter('slow'))
  await wait(149)
  expect(isScrimShown()).toBe(false)
  await wait(1)
  expect(isScrimShown()).toBe(true)
  await wait(5849)
  expect(push).not.toHaveBeenCalled()
  await wait(1)
  expect(push).toHaveBeenCalledWith('/memorial/slow')
  expect(isScrimShown()).toBe(true)
  await wait(350)
  expect(isScrimShown()).toBe(false)

  invalidate.mockResolvedValue()
  // A subscription also catches a brief flash, which a look at the store after 500 ms could miss,
  // as the scrim goes 350 ms after the push.
  const unsubscribe = usePushLoadingStore.subscribe(({ visible }) => expect(visible).toBe(false))
  mockPhone.tap(letter('quick'))
  await wait(500)
  expect(push).toHaveBeenCalledWith('/memorial/quick')
  unsubscribe()
})

test('a push about private letters opens for someone who may see them', async () => {
  renderQueryHook(() => usePushNavigation(true))
  const hidden = (id: string, pv?: object) => ({ id, data: { type: 'letter_read', masked: true, pv } })
  // Without pv there is nothing to open, so the user is not even asked to unlock.
  mockPhone.tap(hidden('1'))
  expect(mockUnlock).not.toHaveBeenCalled()
  mockUnlock.mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  mockPhone.tap(hidden('2', { messageId: 'l' }))
  await wait(500)
  expect(push).not.toHaveBeenCalled()
  mockPhone.tap(hidden('3', { messageId: 'l' }))
  await wait(500)
  expect(push.mock.calls).toEqual([['/receive/preview?id=l']])
})

test('an arrival has the lists fetched anew, and the letter looked for a little later', async () => {
  const { cache } = renderQueryHook(() => usePushNavigation(true))
  const invalidated = jest.spyOn(cache, 'invalidateQueries')
  const requests = answerRequests({ 'GET /memorials': { memorials: [] }, 'POST /me/client-diag': {} })
  mockPhone.arrive(letter('lost'))
  // The roots are invalidated synchronously on arrival, so no time has to pass. A set, because the
  // payload's own roots may overlap with those of every arrival.
  const roots = new Set(invalidated.mock.calls.map(([filters]) => filters?.queryKey?.[0]))
  expect([...roots].sort()).toEqual([
    'memorials',
    'messages',
    'noticeShares',
    'notifications',
    'pointTransactions',
    'systemLetters',
  ])
  expect(bannerRemainingMs()).toBe(5300)
  await wait(3999)
  expect(requests).toEqual([])
  // The search starts 4000 ms after the arrival. The list comes back empty, so the second request
  // reports the letter as missing.
  await wait(1)
  expect(requests[1]?.body).toMatchObject({ kind: 'push_letter_not_in_list', detail: { id: 'lost' } })
})
