/*
 * Drives the plan screen through a mounted router, from taps down to the requests it sends, and
 * checks the figures, notices and balance a user ends up with. Each test calls `open` before it
 * presses anything: that sets the feature switch, the answers, the signed-in user and a new cache,
 * and then renders. `press` and `wait` carry the fake clock forward so that answers and timed
 * steps can settle. The balance is read from the auth store and not from the screen.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen, within } from 'expo-router/testing-library'
import type { User } from '@/domain/records/account/user'
import type { VeluStats } from '@/domain/records/wallet/velu'
import PlanSetting from '@/routes/settings/plan'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/liquid/bottle/bottleEngine', () => ({ subscribeVeluBottleEngine: () => () => {} }))
/**
 * The name has to begin with `mock`, or Jest refuses it inside a hoisted factory. The hook reads
 * it at each call, so `open` can still change it before rendering.
 */
let mockStorageFees = true
jest.mock('@/services/app/features', () => ({ useAppFeatures: () => ({ storageFees: mockStorageFees }) }))

/**
 * Tests lean on these sums: 20 - 7 leaves 13, and two letters at 7ml need 14, so one can be sent
 * and 1ml is lacking for both.
 */
const STATS: VeluStats = {
  unit: 'day',
  balance: 13,
  totals: { earned: 0, spent: 7 },
  buckets: [
    { start: '2026-03-06', end: '2026-03-06', earned: 0, spent: 0, balance: 20 },
    { start: '2026-03-07', end: '2026-03-07', earned: 0, spent: 7, balance: 13 },
  ],
  byCategory: { earned: [], spent: [{ key: 'send', label: '편지 보내기', ml: 7 }] },
  upcoming: { letters: 2, ml: 14, canSend: 1, costPerLetter: 7 },
}
const BUY = 'POST /me/velu-purchase'

let cache: QueryClient
afterEach(() => cache.clear())

const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}
const balance = () => useAuthStore.getState().user?.narrationPoints

async function open(answers: Record<string, unknown>, query = '', storageFees = true) {
  mockStorageFees = storageFees
  // The test's own answers are spread last, so they can also replace the default statistics.
  const requests = answerRequests({ 'GET /me/velu-stats': STATS, ...answers })
  useAuthStore.setState({ token: 'token', user: { id: 'me', narrationPoints: 250 } as User })
  // An infinite `gcTime` starts no clean-up timer that could outlive the test, and without retries
  // a refused query fails at once.
  cache = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity, retry: false }, mutations: { gcTime: Infinity } },
  })
  const _layout = () => (
    <QueryClientProvider client={cache}>
      <Stack />
    </QueryClientProvider>
  )
  renderRouter({ _layout, plan: PlanSetting }, { initialUrl: `/plan${query}` })
  await wait(100)
  return requests
}

// Bought: 250 + 1,030 = 1,280. Both refusals leave 250, but the 501 shows the message it carries
// as mere information, while the 500 carries none and ends in a general error text.
test.each([
  ['bought', { balance: 1280, grantedMl: 1030 }, '벨루 1,030ml가 들어왔어요', 'success', 1280],
  ['not on sale yet', refusal(501, 'closed', { message: '곧 열려요' }), '곧 열려요', 'info', 250],
  ['failed', refusal(500, 'down'), '잠시 후 다시 시도해 주세요', 'error', 250],
])('a pack is asked for once, however often the button is tapped: %s', async (_, answer, message, variant, ml) => {
  const requests = await open({ [BUY]: answer })
  await press(/10,000원/)
  await press('다음')
  screen.getByText('1,280ml')
  const pay = screen.getByRole('button', { name: '10,000원 결제하기' })
  // The clock stands still between the two taps, so the second comes before any waiting could have
  // closed the bill.
  fireEvent.press(pay)
  fireEvent.press(pay)
  await wait(100)
  await wait()
  // `toMatchObject` compares the length of arrays too, so this also proves that a single purchase
  // was sent.
  expect(requests.filter(({ call }) => call === BUY)).toMatchObject([{ body: { packId: 'velu_1000' } }])
  expect([getToast(), balance()]).toMatchObject([{ message, variant }, ml])
  expect(screen.queryByText('1,280ml')).toBeNull()
})

// The pack pays the debt first. Of 17,208 owed, 1,030 is paid, 16,178 stays owed and 0 is left; of
// 30 owed, all is paid and 1,000 is left.
test.each([
  [17_208, ['17,208ml', '0ml', '16,178ml'], 0, '벨루 1,030ml가 들어왔어요\n밀린 보관료를 내고 0ml가 남았어요'],
  [30, ['30ml', '1,000ml'], 1000, '벨루 1,030ml가 들어왔어요\n밀린 보관료를 내고 1,000ml가 남았어요'],
])('%i ml that are owed stand in the bill, and what remains after them', async (arrearsMl, figures, left, toast) => {
  await open({ [BUY]: { balance: left, grantedMl: 1030 }, 'GET /me/storage-fee': { arrearsMl } })
  // Replaces the 250 that `open` has set. Starting from 0, adding the granted 1,030 would miss
  // both expected balances, so the new balance must come from the answer.
  act(() => useAuthStore.setState({ user: { id: 'me', narrationPoints: 0 } as User }))
  await press(/10,000원/)
  await press('다음')
  for (const figure of figures) expect(screen.getAllByText(figure).length).toBeGreaterThan(0)
  await press('10,000원 결제하기')
  expect([getToast(), balance()]).toMatchObject([{ message: toast }, left])
})

test('the price in the last line of an advice leads to that pack', async () => {
  const packAdvice = { velu_100: { text: '3,000원은 어때요\n3,000원 팩이면 돼요', suggestPackId: 'velu_300' } }
  await open({ 'GET /me/storage-fee': { packAdvice } })
  await press(/1,000원$/)
  // Both lines of the advice name the price, and `getByRole` fails on two matches, so it must be a
  // button just once in the text found here.
  fireEvent.press(within(screen.getByText(/팩이면 돼요/)).getByRole('button', { name: '3,000원' }))
  await wait()
  expect(screen.getByText('벨루 300ml를 채울까요?')).toBeOnTheScreen()
})

test('a link opens the gauge once, and it shows no more than it holds', async () => {
  // The gauge is 1ml over its maximum on purpose: 31 of 30 has to read as full and as 30.
  const usage = { enabled: true, maxMl: 30, gaugeMl: 31, callMl: 1, current: [] }
  await open({ 'GET /me/ai-usage': usage }, '?go=ai-usage')
  await wait()
  for (const text of ['가득 찼어요', '아직 쌓인 게 없어요', '총 누적 사용량 0ml']) screen.getByText(text)
  await press('확인')
  // Time enough for the sheet to come back if the link were still obeyed after closing.
  await wait(2000)
  expect(screen.queryByText('가득 찼어요')).toBeNull()
  within(screen.getByRole('button', { name: /AI 글쓰기 도움/ })).getByText('30')
})

test('without fees there is only the ledger, which opens after a while and then step by step', async () => {
  await open({}, '', false)
  expect([screen.queryByText('벨루 채우기'), screen.queryByText('더 보기')]).toEqual([null, null])
  // The button for more is absent at first, and appears within these five seconds.
  await wait(5000)
  await press(/막대 그래프 더 보기/)
  // Today's bar is the second bucket, with 0 earned and 7 spent. The 1ml lacking below is 14
  // needed less the 13 held.
  await press('오늘, 얻은 벨루 0ml, 쓴 벨루 7ml')
  for (const text of ['최근 7일 동안 얻은 벨루가 아직 없어요', '편지 보내기', /벨루가 1ml 모자라요/])
    screen.getByText(text)
  expect(screen.queryByText('더 보기')).toBeNull()
})
