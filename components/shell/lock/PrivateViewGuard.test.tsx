/*
 * Tests that the private view closes when the app goes to the background, when its time runs out
 * and when the signed-in user leaves or changes. Each test starts from open, which signs someone
 * in, lets the guard read the stored flag, and then adds a token, a hidden record and a cached
 * list. A closed view shows as a null token, and the list is gone from the cache.
 */
import { act, waitFor } from '@testing-library/react-native'
import { tokenStore } from '@/device/storage/tokenStore'
import { appBecomes } from '@/device/testing'
import type { User } from '@/domain/records/account/user'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { PV_ENABLED_KEY, usePrivateViewStore } from '@/stores/account/privateView'
import { PrivateViewGuard } from './PrivateViewGuard'

jest.mock('@/device/storage/tokenStore')

const user = (id: string) => ({ id, name: '' }) as User
const HIDDEN = { kind: 'recipient', id: '1', title: '비밀', sub: '' } as const

/** Someone is signed in, with the private view open. */
async function open() {
  answerRequests({})
  useAuthStore.setState({ token: 'token', user: user('a') })
  usePrivateViewStore.setState({ enabled: null })
  // Stored before the guard is rendered, because the guard reads it on mount. The wait below ends
  // once enabled has gone from null to true.
  await tokenStore.set(PV_ENABLED_KEY, '1')
  const { cache } = renderQueryHook(PrivateViewGuard)
  await waitFor(() => expect(usePrivateViewStore.getState().enabled).toBe(true))
  act(() => {
    usePrivateViewStore.getState().setToken('key', 1800)
    usePrivateViewStore.getState().addHidden(HIDDEN)
  })
  cache.setQueryData(['recipients'], [{ id: '1' }])
  return cache
}

test('leaving the app closes the view, and the lists are fetched without it', async () => {
  const cache = await open()
  await appBecomes('background')
  expect(usePrivateViewStore.getState()).toMatchObject({ token: null, justHidden: {}, enabled: true })
  expect(cache.getQueryData(['recipients'])).toBeUndefined()
})

test('the view closes by itself when its time is up', async () => {
  const cache = await open()
  jest.useFakeTimers()
  // Set again under the fake clock, so that the guard's timer is replaced by one the test can
  // move. The 60 seconds are cut by the expiry margin: the view is still open at 54 s and closed
  // by 55 s.
  act(() => usePrivateViewStore.getState().setToken('key', 60))
  act(() => jest.advanceTimersByTime(54_000))
  expect(cache.getQueryData(['recipients'])).toBeDefined()
  await act(() => jest.advanceTimersByTimeAsync(1000))
  expect([usePrivateViewStore.getState().token, cache.getQueryData(['recipients'])]).toEqual([null, undefined])
  jest.useRealTimers()
})

test.each<[string, () => void, boolean]>([
  ['the user’s own record is fetched anew', () => useAuthStore.setState({ user: user('a') }), true],
  ['the user signs out', () => useAuthStore.getState().logout(), false],
  ['a verified phone leads into another account', () => useAuthStore.setState({ user: user('b') }), false],
])('what stays of the view when %s', async (_, change, stays) => {
  await open()
  await act(async () => change())
  const { token, justHidden, enabled } = usePrivateViewStore.getState()
  // A hidden record is filed under its kind and id, so HIDDEN is found as 'recipient:1'.
  expect([token !== null, 'recipient:1' in justHidden, enabled === true]).toEqual([stays, stays, stays])
  // The stored flag has to go as well, or the next user would start with the private view enabled.
  expect(await tokenStore.get(PV_ENABLED_KEY)).toBe(stays ? '1' : null)
})
