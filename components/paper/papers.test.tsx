/*
 * Checks papers from drawing to choosing: the slices of a tall sheet, quick steps, saving a tried
 * paper and finding a letter to try one on. Timers are faked and moved on by hand, the router is a
 * mock whose calls are counted, and requests get prepared answers. Before each test the mocks are
 * cleared and a new query cache is made, which `wrapper` hands to what is rendered in it.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { Svg } from 'react-native-svg'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { PaperLayer } from './PaperLayer'
import { PaperTryBar } from './PaperTryBar'
import { useOpenLatestLetter } from './useOpenLatestLetter'
import { usePaperSwipe } from './usePaperSwipe'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
// `canGoBack` says yes, so that closing a letter ends in `back`, which is counted below.
jest.mock('expo-router', () => ({ router: { push: jest.fn(), back: jest.fn(), canGoBack: () => true } }))

const user = { id: 'u', name: '지수' } as User
/**
 * The async variant also lets promises resolve between timers, so an answered request has reached
 * the screen before anything is expected.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(500))

let cache: QueryClient
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={cache}>{children}</QueryClientProvider>
)
beforeEach(() => {
  jest.clearAllMocks()
  // What a test puts into the cache stays fresh, so mounting a hook doesn't fetch it again.
  cache = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity } } })
})

test('a long letter is drawn in slices that a phone can hold, with no gap between them', () => {
  render(<PaperLayer id="aged" width={400} height={10_000} />)
  // At a width of 400 the scale is 1, so tops and heights are in the same px as the sheet.
  const slices = screen.UNSAFE_getAllByType(Svg).map(({ props }) => ({ top: props.style.top, height: props.height }))
  let drawnTo = 0
  for (const { top, height } of slices) {
    // A slice may overlap the one before or start right where it ended, but not lower. This needs
    // them in order from the top.
    expect(top).toBeLessThanOrEqual(drawnTo)
    expect(height).toBeLessThan(2000)
    drawnTo = top + height
  }
  expect(drawnTo).toBeGreaterThanOrEqual(10_000)
})

test('quick presses on an arrow each turn a paper', async () => {
  const onStep = jest.fn()
  const { result } = renderHook(() => usePaperSwipe(true, onStep))
  // No timer runs between the three calls, so the later ones arrive before the first turn can have
  // finished.
  act(() => {
    for (const by of [1, 1, -1] as const) result.current.step(by)
  })
  await settle()
  expect(onStep.mock.calls.flat()).toEqual([1, 1, -1])
})

test.each([
  ['kept', { user: { ...user, stationery: 'punched' } }, '기본 편지지를 펀치 구멍으로 정했어요', 1],
  ['refused', refusal(503, 'busy'), '저장에 실패했어요\n잠시 후 다시 시도해 주세요', 0],
])('a tried paper that is %s says so, and only a kept one closes the letter', async (_, answer, toast, backs) => {
  // This user has no `stationery` yet. Were it `punched` already, the button would be disabled and
  // the press would send nothing.
  useAuthStore.setState({ user })
  const requests = answerRequests({ 'PUT /me/stationery': answer })
  render(<PaperTryBar paper="punched" swipe={{ step: () => {}, panHandlers: {} }} />, { wrapper })
  fireEvent.press(screen.getByText('펀치 구멍으로 정하기'))
  await settle()
  expect(requests).toMatchObject([{ body: { id: 'punched' } }])
  expect(getToast()?.message).toBe(toast)
  expect(router.back).toHaveBeenCalledTimes(backs)
})

/**
 * `day` must have one digit, as the zero before it is fixed.
 */
const letter = (id: string, day: number, more = {}) => ({ id, status: 'sent', createdAt: `2025-03-0${day}`, ...more })
/**
 * Dated after the letters that fit, days 7 to 9 against 1 to 3, so a choice by date alone would
 * open one of these and fail.
 */
const UNFIT = [
  letter('draft', 7, { status: 'draft' }),
  letter('card', 8, { card: {} }),
  letter('post', 9, { postcard: {} }),
]

// In the first case the notice of day 3 is newer than the own letter of day 2, which still wins:
// own letters go before those of the service.
test.each([
  [
    'the newest own letter on paper',
    [letter('old', 1), letter('new', 2, { status: 'scheduled' }), ...UNFIT],
    [letter('notice', 3)],
    [{ pathname: '/receive/preview', params: { id: 'new', mailbox: 'scheduled', paper: 'grid' } }],
  ],
  [
    'else the newest of the service',
    UNFIT,
    [letter('welcome', 1), letter('notice', 3)],
    [{ pathname: '/notice/[id]', params: { id: 'notice', paper: 'grid' } }],
  ],
  ['else none, and says so', UNFIT, [], []],
])('a paper is tried on %s', (_, own, service, opened) => {
  cache.setQueryData(['messages'], own)
  cache.setQueryData(['systemLetters'], service)
  renderHook(useOpenLatestLetter, { wrapper }).result.current({ paper: 'grid' })
  expect(jest.mocked(router.push).mock.calls.flat()).toEqual(opened)
  // Holds in both directions: the info toast has to be there when nothing was opened, and must not
  // be when a letter was.
  expect(getToast()?.variant === 'info').toBe(opened.length === 0)
})
