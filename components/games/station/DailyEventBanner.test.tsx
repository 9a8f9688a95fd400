/*
 * Runs the banner in a small router with canned answers and fake time, and checks what it shows
 * before and after its waiting limits. `open` always stops at 1500 ms, between the banner's two
 * limits of 1000 and 3000, and each test then moves the clock on.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { answerRequests } from '@/services/testing'
import { DailyEventBanner } from './DailyEventBanner'

jest.mock('@/device/storage/tokenStore')

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const OVER = { completed: true, finished: true }
const CROSSWORD = 'GET /crossword/today'
/**
 * Covers all games but the hello, whose state comes from `/trigger/status`. With this alone the
 * banner can't know every state.
 */
const ALL_OVER = {
  'GET /daily-event/today': OVER,
  'GET /spelling-quiz/today': OVER,
  'GET /chosung/today': OVER,
  'GET /wordchain/today': OVER,
  'GET /wordrain/today': OVER,
  [CROSSWORD]: OVER,
}
const HELLO_OPEN = { 'GET /trigger/status': { status: {} } }

/**
 * A new cache for each test keeps answers from leaking into the next. Retries are off, so a failed
 * request isn't repeated as the clock advances.
 */
async function open(answers: Record<string, unknown>) {
  answerRequests(answers)
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })
  const _layout = () => (
    <QueryClientProvider client={cache}>
      <Stack />
    </QueryClientProvider>
  )
  const app = renderRouter({ _layout, index: DailyEventBanner, 'settings/[game]': () => null })
  await wait(1500)
  return app
}

test('the banner waits for missing states only so long, and after the last game it offers a practice', async () => {
  const app = await open({ ...ALL_OVER, [CROSSWORD]: { completed: false } })
  expect(screen.queryByRole('button')).toBeNull()
  // Brings the clock to 3500 ms. The hello is still unknown, but the crossword is known to be open
  // and is the only one that can be drawn.
  await wait(2000)
  screen.getByText('칸을 채우는 낱말 퍼즐')
  fireEvent.press(screen.getByRole('button', { name: '+최대 5ml' }))
  expect(app.getPathname()).toBe('/settings/crossword')

  // Now every state is known and only the hello is open, which the banner treats as the end of the
  // day. Going back makes it ask again.
  answerRequests({ ...ALL_OVER, ...HELLO_OPEN })
  act(() => router.back())
  await wait(500)
  screen.getByText('내일 또 만나요')
  fireEvent.press(screen.getByRole('button', { name: '연습하기' }))
  expect(app.getSearchParams()).toMatchObject({ practice: '1' })
})

test('with states missing and nothing known to be open, the banner says nothing', async () => {
  await open(ALL_OVER)
  await wait(2000)
  expect(screen.queryByRole('button')).toBeNull()
})
