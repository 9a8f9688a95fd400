/*
 * Follows useChargeProgress from its first answers to a refetch.
 */
import { act, waitFor } from '@testing-library/react-native'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useChargeProgress } from './chargeProgress'

jest.mock('@/device/storage/tokenStore')

test('what is done today is known as its answers come, and asked for again on demand', async () => {
  // Games without an answer here stay undefined, which toEqual treats like a missing key. A chain
  // that was quit still counts as done.
  const answers = {
    'GET /trigger/status': { status: { lastAliveAt: '2020-01-01T00:00:00Z' } },
    'GET /wordchain/today': { finished: true, result: 'quit' },
    'GET /crossword/today': { completed: false },
  }
  answerRequests(answers)
  const { result } = renderQueryHook(useChargeProgress)
  await waitFor(() =>
    expect(result.current.done).toEqual({ 'alive-hello': false, 'word-chain': true, crossword: false }),
  )
  // The mock holds this same object, so the next request finds the new answer.
  answers['GET /crossword/today'] = { completed: true }
  act(() => result.current.refetchAll())
  await waitFor(() => expect(result.current.done.crossword).toBe(true))
})
