/*
 * Checks that the cached setting follows the user at once and returns after a refusal. The
 * server's answer is a promise that the test settles itself, so the cache can be read both while
 * the request is open and after it has failed.
 */
import { act } from '@testing-library/react-native'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'
import { selfInitiateQuery, useSetSelfInitiate } from './selfInitiateQueries'

jest.mock('@/device/storage/tokenStore')

test('the setting changes before the server answers, and goes back when it refuses', async () => {
  jest.useFakeTimers() // the toast would still move when the test is over
  let refuse = () => {}
  const refused = new Promise(resolve => {
    refuse = () => resolve(refusal(500, 'server_error'))
  })
  const requests = answerRequests({ 'PATCH /me/self-initiate': () => refused })
  const { cache, result } = renderQueryHook(useSetSelfInitiate)
  const setting = () => cache.getQueryData(selfInitiateQuery.queryKey)
  cache.setQueryData(selfInitiateQuery.queryKey, { off: true })

  // `mutate` gives no promise, so `act` ends with the request still open; awaiting `mutateAsync`
  // here would wait for a refusal that comes only later.
  await act(async () => result.current.mutate({ off: false }))
  expect([setting(), requests[0]?.body]).toEqual([{ off: false }, { off: false }])
  await act(async () => refuse())
  expect([setting(), getToast()?.variant]).toEqual([{ off: true }, 'error'])
})
