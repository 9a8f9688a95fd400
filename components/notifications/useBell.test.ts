/*
 * Checks to the millisecond when the bell rings and shows its dot. Focus, app state and the feed
 * come from one small store that the tests change, while the push, loading and resume stores are
 * the real ones. Fake timers move `Date.now()` along with the delays. `hasGreeted` in `useBell`
 * outlasts each test, so the test of the first bell must stay first.
 */
import { act, renderHook } from '@testing-library/react-native'
import { create } from 'zustand'
import { markPushReceived } from '@/stores/app/pushBanner'
import { usePushLoadingStore } from '@/stores/app/pushLoading'
import { useResumeSyncStore } from '@/stores/app/resumeSync'
import { useBell } from './useBell'

/**
 * The `mock` prefix lets the hoisted factories below refer to this; they read it only when a hook
 * runs, after it has been set up.
 */
const mockAround = create(() => ({ unread: 0, isCounted: true, isFocused: true, isAppActive: true }))
jest.mock('@/components/kit/screens/active', () => ({
  useScreenFocused: () => mockAround().isFocused,
  useAppActive: () => mockAround().isAppActive,
}))
jest.mock('@/services/notifications/feed', () => ({
  useFeed: () => ({ ...mockAround(), unread: Array(mockAround().unread), seenIds: new Set(['seen']) }),
}))
jest.useFakeTimers()

type Around = Partial<ReturnType<typeof mockAround.getState>>
const change = (around: Around) => act(() => mockAround.setState(around))
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

/** A bell that has been looked at for a while; gives how often it has rung since. */
function settledBell(unread: number) {
  // Undoes what the test before changed. The 10 seconds that follow outlast the start delays and
  // the 2.5 seconds between rings.
  mockAround.setState({ ...mockAround.getInitialState(), unread })
  const { result } = renderHook(useBell)
  wait(10_000)
  const before = result.current.ringSignal
  return { result, rings: () => result.current.ringSignal - before }
}

test('the first bell of a run rings a second after it could count', () => {
  mockAround.setState({ unread: 2, isCounted: false })
  const { result } = renderHook(useBell)
  wait(3000)
  expect(result.current).toEqual({ dot: false, ringSignal: 0, unreadCount: 0 })
  change({ isCounted: true })
  wait(999)
  expect(result.current).toEqual({ dot: true, ringSignal: 0, unreadCount: 2 })
  wait(1)
  expect(result.current.ringSignal).toBe(1)
})

// The second push comes 3000 ms after the first and the ring 5300 ms after the second, at 8300 ms:
// when the first wait ends, a banner is still up, so the bell waits again. A push while the dot
// already shows doesn't hide it.
test('what a push brings shows its dot and rings once, when the last banner has gone', () => {
  const { result, rings } = settledBell(0)
  act(markPushReceived)
  change({ unread: 1 })
  wait(3000)
  act(markPushReceived)
  wait(5299)
  expect([result.current.dot, rings()]).toEqual([false, 0])
  wait(1)
  expect([result.current.dot, rings()]).toEqual([true, 1])

  act(markPushReceived)
  expect(result.current.dot).toBe(true)
})

// The rises come at 0, 1, 2 and 3 seconds. Those at 1 and 2 fall within 2.5 seconds of the first
// ring and are lost, not put off; the one at 3 rings again.
test('it rings for each rise, but not twice in a moment, and never for a fall', () => {
  const { rings } = settledBell(0)
  const ringsAfter = [1, 2, 3, 4, 3, 2, 1, 0].map(unread => {
    change({ unread })
    wait(1000)
    return rings()
  })
  expect(ringsAfter).toEqual([1, 1, 1, 2, 2, 2, 2, 2])
})

const followPush = (visible: boolean) => act(() => usePushLoadingStore.setState({ visible }))

// The first return finds nothing unread and stays silent. The rise while away doesn't ring either;
// only the second return does, after its own delay.
test.each([
  ['its screen', (isAway: boolean) => change({ isFocused: !isAway }), 600],
  ['the app', (isAway: boolean) => change({ isAppActive: !isAway }), 1000],
  ['the way to a push’s screen', followPush, 1000],
])('it rings after a return from beyond %s, if anything is unread', (_, setAway, delayMs) => {
  const { rings } = settledBell(0)
  setAway(true)
  setAway(false)
  wait(5000)
  setAway(true)
  change({ unread: 1 })
  wait(5000)
  setAway(false)
  wait(delayMs - 1)
  expect(rings()).toBe(0)
  wait(1)
  expect(rings()).toBe(1)
})

// `seen` is filtered out, which leaves one announced id against an empty feed, and the larger
// number counts.
test('pushes in the tray count before their letters are fetched', () => {
  const { result } = settledBell(0)
  act(() => useResumeSyncStore.getState().begin(['seen', 'memorial:1']))
  expect(result.current).toMatchObject({ dot: true, unreadCount: 1 })
  act(() => useResumeSyncStore.getState().end())
})
