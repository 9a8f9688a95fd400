/*
 * Checks what the game mutations do to the query cache: moves replace the cached day with the
 * state in their answer, and a finished reading rewrites its day and marks the ledger stale.
 */
import { act, waitFor } from '@testing-library/react-native'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useCompleteDailyEvent, useRainToday, useSendRainResult } from './dayQueries'

jest.mock('@/device/storage/tokenStore')

const date = '2026-12-01'

test('results are sent one after another, and readers see the last day without fetching it', async () => {
  const day = (...results: (boolean | null)[]) => ({ date, words: ['구름', '바다'], results })
  // Holds back each answer until the test gives it, which shows when a result was really sent.
  const waiting: ((answer: object) => void)[] = []
  const requests = answerRequests({
    'GET /wordrain/today': day(null, null),
    'POST /wordrain/result': () => new Promise(answer => waiting.push(answer)),
  })
  const { result } = renderQueryHook(() => ({ day: useRainToday().data, send: useSendRainResult().mutate }))
  await waitFor(() => expect(result.current.day).toBeDefined())

  act(() => {
    result.current.send({ date, index: 0, typed: '구름' })
    result.current.send({ date, index: 1, typed: null })
  })
  // Both were sent off together, but they share a scope, so the second request waits for the first
  // answer.
  await waitFor(() => expect(waiting).toHaveLength(1))
  waiting[0]?.({ state: day(true, null) })
  await waitFor(() => expect(waiting).toHaveLength(2))
  waiting[1]?.({ state: day(true, false) })

  await waitFor(() => expect(result.current.day).toEqual(day(true, false)))
  // The one undefined body is the first fetch; a refetch after a move would add another.
  expect(requests.map(({ body }) => body)).toEqual([
    undefined,
    { date, index: 0, typed: '구름' },
    { date, index: 1, typed: null },
  ])
})

test('a reading completes its day and has the ledger fetched again', async () => {
  answerRequests({ 'POST /daily-event/complete': { date, phrase: '고마워', veluTotal: 105 } })
  const { cache, result } = renderQueryHook(useCompleteDailyEvent)
  // Invalidating marks only queries that are in the cache, so the ledger has to be there first.
  cache.setQueryData(['pointTransactions'], [])
  const completion = await act(() => result.current.mutateAsync({ date, phrase: '고마워' }))
  // The answer above has no `grantedMl`; the service fills in 0.
  expect(completion.grantedMl).toBe(0)
  expect(cache.getQueryData(['dailyEvent'])).toEqual({ date, phrase: '고마워', completed: true })
  expect(cache.getQueryState(['pointTransactions'])?.isInvalidated).toBe(true)
})
