/*
 * Runs the gift host inside a real router and query cache, with requests answered from a table.
 * Gifts come in either as pending ones in that table or straight through the view store. The tests
 * then press, wait on fake time, and check the balance, the toast, the path and what is on screen.
 * They cover claiming, arrival, a change of user, reactions, naming, the giver's view and a sheet
 * that never appears.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { Modal } from 'react-native'
import { VeluBottleSvg } from '@/components/kit/liquid/bottle/VeluBottleSvg'
import type { User } from '@/domain/records/account/user'
import type { VeluGift } from '@/domain/records/wallet/velu'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useSplashStore } from '@/stores/app/splash'
import { getToast, markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { useVeluGiftViewStore } from '@/stores/wallet/veluGiftView'
import { VeluGiftHost } from './VeluGiftHost'

jest.mock('@/device/storage/tokenStore')
jest.mock('./GiftConfettiBurst', () => ({ GiftConfettiBurst: () => null }))
jest.mock('@/components/kit/liquid/bottle/bottleEngine', () => ({ subscribeVeluBottleEngine: () => () => {} }))

/**
 * One big bottle and 30 ml over. The memorialId is needed for reactions: without it the host
 * ignores a pick.
 */
const GIFT: VeluGift = {
  id: 'a',
  ml: 1030,
  status: 'pending',
  fromName: '민수씨',
  reaction: null,
  createdAt: '2026-03-01T00:00:00Z',
  claimedAt: null,
  memorialId: 'm',
}
const LINE = '민수씨가 벨루 1,030ml를 선물했어요'
const CLAIM = 'POST /me/velu-gifts/a/claim'

let cache: QueryClient
/**
 * Handed over once when a test opens the app. Answers added later count because they go into the
 * same object, so it must be changed in place and not replaced.
 */
let answers: Record<string, unknown>
afterEach(() => {
  act(() => useAuthStore.getState().logout())
  cache.clear()
})

const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string | RegExp, ms?: number) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait(ms)
}
const signIn = (id: string, onboarded = true) =>
  useAuthStore.setState({ token: id, onboarded, user: { id, name: '지수', narrationPoints: 100 } as User })
/**
 * Skips the arrival and puts a gift directly into the store that the host reads.
 */
const show = (gift: VeluGift) => act(() => useVeluGiftViewStore.getState().show(gift))
const dismiss = async () => {
  // What Android's back button sends to a modal.
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose')
  await wait()
}
const balance = () => useAuthStore.getState().user?.narrationPoints
/**
 * The third argument of setTimeout is what the promise resolves with. The balance is the 100 from
 * signing in plus the 1,030 of the gift.
 */
const slowClaim = () => new Promise(done => setTimeout(done, 2000, { balance: 1130, grantedMl: 1030, demo: false }))

async function open(pending: VeluGift[], onboarded = true) {
  answers = { 'GET /me/velu-gifts/pending': { gifts: pending } }
  answerRequests(answers)
  signIn('me', onboarded)
  useSplashStore.getState().hide()
  // With an endless gcTime no timers are set for clearing the cache, so the long waits below
  // cannot empty it. It is cleared after each test instead.
  cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity }, mutations: { gcTime: Infinity } } })
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
        <VeluGiftHost />
      </QueryClientProvider>
    ),
    // Empty pages are enough, since the tests look at the path alone.
    index: () => null,
    'settings/points': () => null,
  })
  await wait(100)
  return app
}

test('a failed claim keeps the sheet; a running one holds it; then the wallet pours, and the next gift waits', async () => {
  const app = await open([GIFT, { ...GIFT, id: 'b', ml: 100 }])
  // Jest brings no window on screen, so the event is fired by hand. It stops the host from
  // mounting the sheet again.
  fireEvent(screen.UNSAFE_getByType(Modal), 'show')
  await press('내 벨루에 채우기')
  // No answer has been set for the claim yet, so the first one fails and the balance stays as it
  // was.
  expect([getToast()?.variant, balance()]).toEqual(['error', 100])

  answers[CLAIM] = slowClaim
  await press('내 벨루에 채우기', 100)
  await dismiss()
  expect(screen.getByRole('button', { name: '채우는 중' })).toBeDisabled()
  // 100 and 1,000 ms have passed since the press. With these 950 the claim, which takes 2,000, has
  // just been answered, and the sheet is still on its way out.
  await wait(950)
  expect(balance()).toBe(1130)
  // It slides out with the gift that was taken.
  expect(screen.getByText(LINE)).toBeOnTheScreen()
  // Covers the rest of the slide and the 150 ms before the wallet opens.
  await wait(2000)
  expect(app.getPathnameWithParams()).toBe('/settings/points?giftAnim=1030&giftReal=1')
  expect(screen.queryByText(/선물했어요/)).toBeNull()
})

test('a gift that is none yet is poured whole, and nothing is said of arrears', async () => {
  const app = await open([GIFT])
  // A real gift would be poured as the smaller of 93 and 1,030, because arrears may have taken a
  // part. This one is poured as 1,030, and the path carries no giftReal.
  answers[CLAIM] = { balance: 93, grantedMl: 1030, demo: true }
  await press('내 벨루에 채우기', 500)
  expect(getToast()?.message).toBe('이건 데모입니다')
  await wait(2000)
  expect(app.getPathnameWithParams()).toBe('/settings/points?giftAnim=1030')
})

test('a gift waits for the end of the first steps and of other sheets, and once dismissed it stays away', async () => {
  await open([GIFT], false)
  // Long enough for a gift to turn up if the unfinished first steps did not hold it back.
  await wait(12_000)
  expect(screen.queryByText(LINE)).toBeNull()
  act(() => {
    markSheetOpen()
    signIn('me')
  })
  expect(screen.queryByText(LINE)).toBeNull()
  act(markSheetClosed)
  expect(screen.getByText(LINE)).toBeOnTheScreen()
  await dismiss()
  // The answer still lists the gift as pending all this time, yet it must not open again.
  await wait(91_000)
  expect(screen.queryByText(LINE)).toBeNull()
})

test("the next user gets neither the last one's gift nor the answer to their claim", async () => {
  const app = await open([])
  answers[CLAIM] = slowClaim
  show(GIFT)
  await press('내 벨루에 채우기', 100)
  // The claim has 1,900 ms to go when the user changes, so its answer arrives during the wait
  // below. It must change neither the new balance of 100 nor the path.
  act(() => signIn('other'))
  expect(screen.queryByText(LINE)).toBeNull()
  await wait(4000)
  expect([balance(), app.getPathname()]).toEqual([100, '/'])
})

test('a reaction reaches the letter, falls back when it fails, and is not kept beyond its sheet', async () => {
  await open([])
  // Both caches are filled beforehand, because the reaction has to reach the letter and the list
  // of gifts.
  cache.setQueryData(['memorial', 'm'], { id: 'm' })
  cache.setQueryData(['velu-gifts', 'all'], [GIFT])
  answers['POST /memorials/m/like'] = { likedAt: GIFT.createdAt, reaction: 'heart' }
  show(GIFT)
  await press('반응 남기기', 300)
  await press('좋아요', 300)
  expect(cache.getQueryData(['memorial', 'm'])).toMatchObject({ reaction: 'heart' })
  expect(cache.getQueryData(['velu-gifts', 'all'])).toMatchObject([{ reaction: 'heart' }])

  answers['POST /memorials/m/like'] = refusal(500, 'down')
  await press(/지금은 좋아요/, 300)
  await press('기뻐요', 300)
  // The pick is shown while its request runs. After the refusal the last answered reaction is
  // back.
  expect(screen.getByRole('button', { name: /지금은 좋아요/ })).toBeOnTheScreen()
  await dismiss()
  // The same gift with another reaction: the new opening must start from what it is given, not
  // from the heart picked in the last one.
  show({ ...GIFT, reaction: 'clap' })
  expect(screen.getByRole('button', { name: /지금은 응원해요/ })).toBeOnTheScreen()
})

test('a gift from one’s mother is from her as the user calls her', async () => {
  await open([])
  answers['GET /recipients'] = { recipients: [{ id: 'mum', name: '김순자', relation: '어머니' }] }
  // The answer was added after the app had opened, so the queries have to ask again to learn of
  // the mother.
  await act(() => cache.invalidateQueries())
  show({ ...GIFT, fromName: '김순자', personId: 'mum' })
  await wait()
  expect(screen.getByText('어머니가 벨루 1,030ml를 선물했어요')).toBeOnTheScreen()
})

test('the giver sees the price and at most fourteen bottles, and is led nowhere', async () => {
  const app = await open([])
  show({ ...GIFT, side: 'sent', fromName: '선생님', ml: 20_000, priceKrw: 10_000, status: 'claimed' })
  // getByText throws when nothing matches, which makes each call a check. The bare 받았어요 fits
  // because the gift has no claimedAt.
  for (const text of ['선생님께 벨루 20,000ml를 선물했어요', '10,000원', '받았어요']) screen.getByText(text)
  expect(screen.queryByText('받은 분의 마음')).toBeNull()
  expect(screen.UNSAFE_getAllByType(VeluBottleSvg)).toHaveLength(14)
  // The shelf is hidden from accessibility, so its text has to be asked for explicitly. 20,000 ml
  // are 20 big bottles, 14 of them drawn.
  screen.getByText('+6', { includeHiddenElements: true })
  await press('확인', 2000)
  expect([screen.queryByText('받았어요'), app.getPathname()]).toEqual([null, '/'])
})

test('a sheet that never comes on screen is given up after three tries', async () => {
  await open([GIFT])
  // One wait for each try: the first mount and two more. They are separate because React renders
  // the new sheet, and with it starts the next timer, when act ends. The gift is still in view
  // after the second and given up after the third.
  await wait(3500)
  await wait(3500)
  expect(useVeluGiftViewStore.getState().view).not.toBeNull()
  await wait(3500)
  expect(useVeluGiftViewStore.getState().view).toBeNull()
})
