/*
 * Runs the wallet screen inside a router with faked requests and a fake clock, and checks tabs,
 * ledger, gifts and links as a user meets them. `open` signs a user in, sets the answers, may fill
 * the cache with an earlier visit, and renders the path; the switches `isOwner` and `isSwitchedOn`
 * must therefore be set before it is called. The amounts are chosen so that the number of bottles
 * tells whether a gift has been poured.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen, within } from 'expo-router/testing-library'
import { VeluGiftSheet } from '@/components/wallet/gifts/VeluGiftSheet'
import type { User } from '@/domain/records/account/user'
import PointsSetting from '@/routes/settings/points'
import { answerRequests } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/wallet/gifts/GiftConfettiBurst', () => ({ GiftConfettiBurst: () => null }))
// With `SCREENS_SLIDE` false the screen counts as arrived from the start, so a gift in a link
// doesn't wait for a transition to end.
jest.mock('@/device/drawing/animation', () => ({ NATIVE_DRIVER: false, SCREENS_SLIDE: false }))

const entry = (id: string, reason: string, amount: number, fields: object = {}) => ({
  id,
  reason,
  amount,
  label: '가입 보너스',
  createdAt: '2026-03-01T10:00:00Z',
  ...fields,
})
const BONUS = entry('bonus', 'signup_bonus', 100)
/**
 * `messageId` is what the press on this entry leads to, and what the highlighting link names.
 */
const POSTAGE = entry('postage', 'letter_send', -7, { label: '편지 우편료', detail: "'봄'", messageId: 'letter' })

let isOwner = false
let isSwitchedOn = true
// Put back even when a test fails, so the next one starts with a plain user and all features on.
afterEach(() => {
  isSwitchedOn = true
  isOwner = false
})

const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
async function press(role: 'button' | 'tab' | 'radio', name: string | RegExp) {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}

/** Without `transactions` the ledger can't be fetched. `cached` is what an earlier visit has left. */
async function open(path: string, transactions?: object[] | (() => unknown), cached?: object[]) {
  const user = { id: 'me', name: '하늘', narrationPoints: 1300, isOwner } as User
  // The store starts with 7ml while the server answers 1,300, so any figure that fits 1,300 proves
  // that the balance was read anew.
  useAuthStore.setState({ token: 'token', user: { ...user, narrationPoints: 7 } })
  // Returned to the test as well, which can call it again later to change what the server answers.
  const serve = (ledger?: typeof transactions) =>
    answerRequests({
      'GET /me': { user },
      'GET /app/features': { storageFees: isSwitchedOn, musicLetter: isSwitchedOn },
      'GET /recipients': { recipients: [] },
      'GET /messages': { messages: [] },
      ...(ledger && { 'GET /me/point-transactions': Array.isArray(ledger) ? { transactions: ledger } : ledger }),
    })
  serve(transactions)
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })
  // Already in the shape the cache holds, with `entries` and not the `transactions` of an answer.
  const visited = { pages: [{ entries: cached }], pageParams: [undefined] }
  // `updatedAt: 1` dates the data to the beginning of 1970, so it counts as old.
  if (cached) cache.setQueryData(['pointTransactions', 'pages'], visited, { updatedAt: 1 })
  const _layout = () => (
    <QueryClientProvider client={cache}>
      <Stack />
    </QueryClientProvider>
  )
  // Empty screens, there so that the router has somewhere to go; the tests look at the path
  // reached.
  const none = () => null
  const app = renderRouter(
    { _layout, 'settings/points': PointsSetting, 'receive/preview': none, 'message/compose': none },
    { initialUrl: path },
  )
  await wait()
  return { app, serve }
}

test('the balance is read anew, and each tab keeps its chip while another is looked at', async () => {
  const { app } = await open('/settings/points', [POSTAGE, BONUS])
  // 1,300 seconds are 21.67 minutes, rounded down. The stored 7ml could not give this.
  expect(screen.getByText('약 21분')).toBeTruthy()
  await press('tab', '가이드')
  await press('radio', '줄어들어요')
  await press('tab', '내역')
  await press('button', /^\+100ml/)
  expect(getToast()?.message).toBe('가입 보너스로 벨루가 100ml 늘어났어요')
  await press('radio', '줄어든')
  expect(screen.queryByText(/100ml/)).toBeNull()
  await press('tab', '가이드')
  // This sum stands under the chip chosen before, so the guide has kept it while the history
  // changed its own.
  expect(screen.getByText(/3 × 11 ÷ 30 = 1.1 → 1ml/)).toBeTruthy()
  await press('tab', '내역')
  // Under this chip the amount has no minus sign; in the whole history the same entry reads -7ml.
  await press('button', /^7ml/)
  expect(app.getPathnameWithParams()).toBe('/receive/preview?id=letter')
})

test.each([true, false])('packs, storage and songs are offered as they are switched on: %s', async isOn => {
  isSwitchedOn = isOn
  await open('/settings/points?tab=charge', [])
  // Looked up before the tab changes, since the packs are offered on another tab than the other
  // two.
  const packs = screen.queryByText(/벨루 팩은/)
  await press('tab', '가이드')
  await press('radio', '줄어들어요')
  const offers = [packs, screen.queryByText('편지 보관료'), screen.queryByText('음악 편지 만들기')]
  expect(offers.map(Boolean)).toEqual([isOn, isOn, isOn])
})

test('a ledger that can not be fetched does not read as empty', async () => {
  const { serve } = await open('/settings/points?tab=spend')
  // Nothing was fetched, so the text for an empty list would be untrue here. After the retry below
  // it is right, because the ledger is known and holds no decrease.
  expect(screen.queryByText(/벨루가 없어요/)).toBeNull()
  serve([BONUS])
  await press('button', '다시 시도')
  // `spend` in the link leads to the whole history, which is why an increase is visible before a
  // chip is pressed.
  expect(screen.getByText('+100ml')).toBeTruthy()
  await press('radio', '줄어든')
  expect(screen.getByText(/아직 줄어든/)).toBeTruthy()
})

test('the entries of an earlier visit show only when no newer ones come', async () => {
  await open('/settings/points?tab=all', undefined, [BONUS])
  // One second in, the old entry is still held back. It appears during the next 1.6 seconds, as no
  // newer ledger has come.
  expect(screen.queryByText('+100ml')).toBeNull()
  await wait(1600)
  expect(screen.getByText('+100ml')).toBeTruthy()
})

test('what is rare among the latest entries is looked for among older ones', async () => {
  const pages = [
    { transactions: [BONUS], next: '2026-02-01T15:00:00.000Z' },
    { transactions: [POSTAGE], next: null },
  ]
  // Each request takes the next page. The first holds no decrease, so the 7ml can come only from a
  // second request.
  await open('/settings/points?tab=all', () => pages.shift())
  await press('radio', '줄어든')
  expect(screen.getByText('7ml')).toBeTruthy()
})

test('what a link points at is drawn however far down it lies, and lights up once', async () => {
  // Thirty newer entries push the postage to the 31st place.
  const newer = Array.from({ length: 30 }, (_, i) => entry(`${i}`, 'alive_check', 3))
  await open('/settings/points?tab=all&highlight=letter&highlightReason=letter_send', [...newer, POSTAGE])
  // The test renderer computes no layout, so the position is reported by hand.
  const layOut = () => fireEvent(screen.getByText('-7ml'), 'layout', { nativeEvent: { layout: { y: 4000 } } })
  layOut()
  expect(within(screen.getByRole('button', { name: /^-7ml/ })).getByTestId('highlight')).toBeTruthy()
  expect(screen.getAllByTestId('highlight')).toHaveLength(1)
  await wait(3000)
  // A second layout after the light has gone out must not start it again.
  layOut()
  expect(screen.queryByTestId('highlight')).toBeNull()
})

test('each gift is poured in once, also two of the same size', async () => {
  await open('/settings/points?giftAnim=300&giftReal=1', [])
  // A real gift is already part of the balance, so the shelf starts at 1,300 - 300 = 1,000, one
  // large bottle, and ends with three small ones more.
  expect(screen.getByLabelText('큰 병 1개, 작은 병 0개')).toBeTruthy()
  await wait(2600)
  expect(screen.getByLabelText('큰 병 1개, 작은 병 3개')).toBeTruthy()
  await press('button', '닫기')
  // Opens the shelf from the card, without a gift: the full balance stands there at once.
  await press('button', /낭독영상/)
  expect(screen.getByLabelText('큰 병 1개, 작은 병 3개')).toBeTruthy()
  await press('button', '닫기')
  // The same link again. It counts as new because the parameters were cleared when the first gift
  // was opened.
  act(() => router.navigate('/settings/points?giftAnim=300&giftReal=1'))
  await wait()
  expect(screen.getByLabelText('큰 병 1개, 작은 병 0개')).toBeTruthy()
})

test('nobody but an owner can rehearse a gift', async () => {
  await open('/settings/points?giftTest=500', [])
  expect(screen.queryByText(/선물/)).toBeNull()
})

test('a rehearsed gift lies on top of the balance, and a dismissed one leaves nothing', async () => {
  isOwner = true
  // `giftReal` has no effect here: without `giftAnim` the link's gift is 0ml, and a rehearsal
  // passes `isReal: false` itself.
  await open('/settings/points?giftTest=500&giftReal=1', [])
  await press('button', '내 벨루에 채우기')
  await wait(3500)
  // A rehearsed gift is no part of the balance, so it is added: 1,300 + 500 = 1,800, one large
  // bottle and eight small ones.
  expect(screen.getByLabelText('큰 병 1개, 작은 병 8개')).toBeTruthy()
  await press('button', '닫기')

  await press('button', /연출 시험/)
  // Calls the sheet's `onClose` directly, as a dismissal would, without filling. The mark left by
  // the first gift must be gone by now.
  fireEvent(screen.UNSAFE_getByType(VeluGiftSheet), 'close')
  await wait()
  await press('button', /낭독영상/)
  await wait(4000)
  expect(screen.queryByText(/선물했어요/)).toBeNull()
  // Had the 100ml of the button been poured, there would be four small bottles.
  expect(screen.getByLabelText('큰 병 1개, 작은 병 3개')).toBeTruthy()
})

test('the guide leads back to a letter that is being written, and leaves it as it is', async () => {
  const { app } = await open('/message/compose', [])
  useMessageStore.setState({ draft: { title: '쓰던 편지' } })
  act(() => router.push('/settings/points?tab=guide'))
  await wait()
  await press('button', /^내가 보낸 편지로 시작/)
  // No way back remains, so the guide returned to the open letter instead of laying a second one
  // on top.
  expect([app.getPathname(), router.canGoBack()]).toEqual(['/message/compose', false])
  expect(useMessageStore.getState().draft).toEqual({ title: '쓰던 편지' })
})
