/*
 * Runs the trigger hooks against prepared answers, to see what the cache holds after a write and
 * how an answer without a grant is read.
 */
import { act, waitFor } from '@testing-library/react-native'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAliveCheck, useSetAlivePeriod, useTriggerStatus } from './triggerQueries'

jest.mock('@/device/storage/tokenStore')

const status = { state: 'active', aliveCheckDays: 60, lastAliveAt: null, aliveBaseAt: null, events: [] }
const VERIFY_AT = '2025-03-07T00:00:00Z'

test('a new period shows before the state is fetched again', async () => {
  const period = { aliveCheckDays: 30, lastAliveAt: '2025-03-04T00:00:00Z', aliveBaseAt: '2025-03-04T00:00:00Z' }
  // The second fetch never settles, so what the hook shows after the write can only come from the
  // edit of the cache.
  const fetches = [{ status: { ...status, verifyAt: VERIFY_AT } }, new Promise(() => {})]
  const requests = answerRequests({ 'GET /trigger/status': () => fetches.shift(), 'PUT /trigger/period': period })
  const { result } = renderQueryHook(() => ({ trigger: useTriggerStatus(), setPeriod: useSetAlivePeriod() }))
  await waitFor(() => expect(result.current.trigger.data?.verifyAt).toBe(VERIFY_AT))

  await act(() => result.current.setPeriod.mutateAsync(30))
  // `verifyAt` was there before the write and is now undefined, which toEqual treats like a
  // missing key.
  expect(result.current.trigger.data).toEqual({ ...status, ...period })
  // The second status request comes from the invalidated query that is still mounted, the last one
  // from refreshing the user.
  expect(requests.map(({ call }) => call)).toEqual([
    'GET /trigger/status',
    'PUT /trigger/period',
    'GET /trigger/status',
    'GET /me',
  ])
  expect(requests[1]?.body).toEqual({ days: 30 })
})

test('an alive check without a grant gives 0 ml', async () => {
  answerRequests({ 'POST /trigger/alive': { lastAliveAt: '2025-03-04T00:00:00Z', veluTotal: 12 } })
  const { result } = renderQueryHook(useAliveCheck)
  const check = await act(() => result.current.mutateAsync())
  expect(check).toEqual({ lastAliveAt: '2025-03-04T00:00:00Z', grantedMl: 0, veluTotal: 12 })
})
