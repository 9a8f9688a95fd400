/*
 * Runs the watcher on fake timers against canned answers and checks which toasts are shown and
 * which requests are sent. The helper sets up a letter whose narration is pending, and each test
 * then moves the clock or refetches the list.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, render } from '@testing-library/react-native'
import { answerRequests } from '@/services/testing'
import { showToast } from '@/stores/notices/toast'
import { NarrationCompletionWatcher } from './NarrationCompletionWatcher'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/stores/notices/toast')
jest.useFakeTimers()

const POLL = 'GET /messages/L/narration'
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

/**
 * Clears the toasts of the case before, then renders the watcher with a list in which the letter
 * is still pending.
 */
function watch(outcome: object) {
  jest.mocked(showToast).mockClear()
  const list = (narrationStatus: string) => [{ id: 'L', title: '', recipients: [], attachments: [], narrationStatus }]
  // The first poll takes this answer, and once the array is empty every later poll gets the
  // outcome. That is why two polls are expected.
  const answers = [{ status: 'pending' }]
  const requests = answerRequests({
    [POLL]: () => answers.shift() ?? outcome,
    'GET /messages': { messages: list('done') },
  })
  // The long staleTime keeps the seeded list fresh on mount, so a request for the letters must
  // come from the watcher's invalidation.
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, staleTime: 300_000 } } })
  cache.setQueryData(['messages'], list('pending'))
  render(
    <QueryClientProvider client={cache}>
      <NarrationCompletionWatcher />
    </QueryClientProvider>,
  )
  return { requests, cache }
}

const FAILED = "'제목 없음' 낭독 영상 생성에 실패했어요."

test.each([
  [{ status: 'done' }, [["'제목 없음' 낭독 영상이 완성됐어요"]]],
  [{ status: 'failed', refundedMl: 30 }, [[`${FAILED} 사용한 30ml은 환불해드렸어요`, 'error']]],
  [{ status: 'failed', refundedMl: 0 }, [[FAILED, 'error']]],
  [{ status: 'done', error: 'lost', refundedMl: 0 }, [[FAILED, 'error']]], // the video before is still there
  [{ status: 'done', alreadyNotified: true }, []],
])('the end %j is told once, and has the letters fetched anew', async (outcome, toasts) => {
  const { requests } = watch(outcome)
  await wait(2999)
  expect(requests).toEqual([])
  await wait(5000)
  // Time enough for further polls, which would show up as extra calls below.
  await wait(20_000)
  expect(jest.mocked(showToast).mock.calls).toEqual(toasts)
  expect(requests.map(({ call }) => call)).toEqual([POLL, POLL, 'GET /messages'])
})

// The list says done before the first poll is due, yet the watcher must go on to its own end and
// show one toast.
test('an end of which the list hears first is told all the same', async () => {
  const { cache } = watch({ status: 'done' })
  await act(() => cache.refetchQueries({ queryKey: ['messages'] }))
  await wait(7000)
  expect(showToast).toHaveBeenCalledTimes(1)
})
