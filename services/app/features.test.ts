/*
 * Checks two hooks that read the same query: one turns the answer into switches, the other judges
 * from its failures whether the service is down.
 */
import { act, waitFor } from '@testing-library/react-native'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAppFeatures, useServerDown } from './features'

jest.mock('@/device/storage/tokenStore')

test('every switch is off until the answer came, then on where it says so in any form', async () => {
  // Truthy values such as 1 and "on" switch on; 0, an empty text and a missing name all mean off.
  answerRequests({ 'GET /app/features': { card: 1, postcard: 'on', veluGift: 0, bgm: '' } })
  const { result } = renderQueryHook(useAppFeatures)
  expect(Object.values(result.current).some(Boolean)).toBe(false)
  await waitFor(() => expect(result.current.loaded).toBe(true))
  const { card, postcard, loaded, ...others } = result.current
  expect({ card, postcard }).toEqual({ card: true, postcard: true })
  expect(new Set(Object.values(others))).toEqual(new Set([false]))
})

test('the service counts as down from its first failure on, until it has answered once', async () => {
  answerRequests({})
  const { result } = renderQueryHook(useServerDown)
  expect(result.current.down).toBe(false)
  await waitFor(() => expect(result.current.down).toBe(true))
  answerRequests({ 'GET /app/features': {} })
  act(() => result.current.retry())
  await waitFor(() => expect(result.current.down).toBe(false))
  answerRequests({})
  act(() => result.current.retry())
  // Gives the failing request time to end. The earlier answer stays in the query, so the service
  // does not count as down.
  await act(() => new Promise(done => setTimeout(done, 50)))
  expect(result.current.down).toBe(false)
})
