/*
 * Follows one star through a refused save: shown at once, sent to the server, then taken back with
 * a toast. The save is held open, so that the state before the answer can be checked.
 */
import { act, waitFor } from '@testing-library/react-native'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'
import { useStar } from './starQueries'

jest.mock('@/device/storage/tokenStore')
jest.useFakeTimers()

test('a star shows before the answer, on its own kind only, and goes back when it is refused', async () => {
  // Filled in when the request is made; calling it then lets the refusal through.
  let refuse = () => {}
  const requests = answerRequests({
    'GET /me/stars': { stars: [{ kind: 'system', id: '1', starredAt: '' }] },
    'PUT /me/stars': () =>
      new Promise(resolve => {
        refuse = () => resolve(refusal(500, 'down'))
      }),
  })
  // Both letters have the id 1, so a match by id alone would mix up their stars.
  const { result } = renderQueryHook(() => ({ received: useStar('memorial', '1'), service: useStar('system', '1') }))
  const starred = () => [result.current.received.starred, result.current.service.starred]
  await waitFor(() => expect(starred()).toEqual([false, true]))

  await act(async () => result.current.received.toggle())
  expect(starred()).toEqual([true, true])
  expect(requests.at(-1)?.body).toEqual({ kind: 'memorial', id: '1', starred: true })

  // From here the list can't be fetched again, so the old state must come from the copy taken
  // before the change.
  answerRequests({})
  await act(async () => refuse())
  expect(starred()).toEqual([false, true])
  expect(getToast()?.message).toContain('별을 저장하지 못했어요')
})
