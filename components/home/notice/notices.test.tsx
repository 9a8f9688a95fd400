/*
 * Takes the home notices from the server's answer to the user's tap, with the real sheet and
 * stores, while focus, app state and intro are flags in `mockHome`. `openHome` renders them and
 * gives `change`, which sets flags and renders again. `restart` unmounts and opens anew, so that
 * only saved choices carry over. Titles equal ids, which lets `shown` name the notice in view.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { openOutside } from '@/device/sharing/browser'
import { tokenStore } from '@/device/storage/tokenStore'
import type { HomeNotice } from '@/domain/records/home/homeNotice'
import { DAY_MS } from '@/domain/time/calendarDay'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useNoticeChoicesStore } from '@/stores/home/noticeChoices'
import { wakeKeptStores } from '@/stores/keptStore'
import { markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { usePendingInviteStore } from '@/stores/people/pendingInvite'
import { HomeNotices } from './HomeNotices'

/**
 * Jest lifts `jest.mock` above the other code and lets its factory use an outer variable only if
 * the name starts with `mock`. The flags are read at each render, not when the mock is made.
 */
const mockHome = { isFocused: true, isAppInFront: true, isIntroOver: true }
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/browser')
jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))
jest.mock('@/components/kit/screens/active', () => ({
  useScreenFocused: () => mockHome.isFocused,
  useScreenActive: () => mockHome.isFocused && mockHome.isAppInFront,
}))

const NOW = Date.parse('2026-12-01T12:00:00Z')
const notice = (id: string, fields?: Partial<HomeNotice>) => ({ id, title: id, ...fields })

async function settle() {
  // Two seconds in all, well past the 500 ms before the sheet opens. Separate steps let a timer
  // set by one render run in a later step.
  for (let i = 0; i < 5; i++) await act(() => jest.advanceTimersByTimeAsync(400))
}
/**
 * The query throws on more than one match, so with several notices this also relies on the pager
 * hiding the pages out of view.
 */
const shown = () => screen.queryByRole('heading')?.props.children
async function press(name: string) {
  fireEvent.press(screen.getByRole('button', { name }))
  await settle()
}

/** As after a start of the app: only what the device has saved is known. */
async function openHome(notices: HomeNotice[]) {
  // The reset comes before the waking, or it would wipe what the waking brings back.
  useNoticeChoicesStore.setState(useNoticeChoicesStore.getInitialState())
  wakeKeptStores()
  const requests = answerRequests({ 'GET /home-notice': { notices } })
  const { cache } = renderQueryHook(() => {})
  const home = () => (
    <QueryClientProvider client={cache}>
      <HomeNotices isIntroOver={mockHome.isIntroOver} />
    </QueryClientProvider>
  )
  render(home())
  await settle()
  return {
    posted: () => requests.map(({ call }) => call).filter(call => call.startsWith('POST')),
    change: async (changes: Partial<typeof mockHome>) => {
      // Nothing subscribes to these flags, so a change shows only through the render that follows.
      Object.assign(mockHome, changes)
      screen.rerender(home())
      await settle()
    },
  }
}
const restart = (notices: HomeNotice[]) => {
  screen.unmount()
  return openHome(notices)
}

beforeEach(async () => {
  jest.useFakeTimers({ now: NOW })
  Object.assign(mockHome, { isFocused: true, isAppInFront: true, isIntroOver: true })
  // Choices saved by one test would otherwise hide notices in the next.
  for (const key of ['home_notice_snooze_until', 'home_notice_never_ids']) await tokenStore.remove(key)
})

test('a notice waits for the intro, an invitation and any other sheet', async () => {
  mockHome.isIntroOver = false
  const { change } = await openHome([notice('a')])
  expect(shown()).toBeUndefined()
  act(() => usePendingInviteStore.setState({ phase: 'resolving' }))
  await change({ isIntroOver: true })
  expect(shown()).toBeUndefined()
  // Both changes share one `act`, so there is no moment between them in which nothing holds the
  // notice back.
  act(() => {
    markSheetOpen()
    usePendingInviteStore.setState({ phase: 'idle' })
  })
  await settle()
  expect(shown()).toBeUndefined()
  act(markSheetClosed)
  await settle()
  expect(shown()).toBe('a')
})

test('a link closes the sheet; the others come with the next return, but never over another screen', async () => {
  const { change, posted } = await openHome([
    notice('a', { ctaLabel: '지갑', ctaUrl: '/settings/points' }),
    notice('b', { ctaUrl: 'https://example.com/' }),
    notice('c'),
  ])
  await press('지갑')
  expect(router.push).toHaveBeenCalledWith('/settings/points')
  // Leaving makes the closed turn due again. The app then returns with another screen still in
  // front, so home is not active and the notice keeps waiting.
  await change({ isFocused: false, isAppInFront: false })
  await change({ isAppInFront: true })
  expect(shown()).toBeUndefined()

  await change({ isFocused: true })
  await press('확인했어요')
  expect(openOutside).toHaveBeenCalledWith('https://example.com/')
  expect(shown()).toBeUndefined()
  // The turn is over after the second link, and only a spell of inactivity makes it due again.
  await change({ isAppInFront: false })
  await change({ isAppInFront: true })
  expect([shown(), ...posted()]).toEqual(['c', 'POST /home-notice/a/dismiss', 'POST /home-notice/b/dismiss'])
})

test('a double tap answers one notice, and one that is never to be shown stays away unknown to the server', async () => {
  const notices = [notice('a'), notice('b'), notice('c')]
  const { posted } = await openHome(notices)
  fireEvent.press(screen.getByRole('button', { name: '이 공지 다시 보지 않기' }))
  // This press lands while the first page is still leaving, so it must count for neither notice.
  // The empty list of posts proves that, and also that "never show" is not sent.
  await press('확인했어요')
  expect([shown(), screen.getByText(/\//).props.children, posted()]).toEqual(['b', '1/2', []])
  await restart(notices)
  expect(shown()).toBe('b')
})

test('a snooze holds for a day, but not for what is published meanwhile', async () => {
  // One notice has no date, and the other was published just before the snooze; both have to stay
  // away.
  const notices = [notice('undated'), notice('old', { publishedAt: new Date(NOW - 1).toISOString() })]
  await openHome(notices)
  await press('오늘은 그만보기')
  await restart(notices)
  expect(shown()).toBeUndefined()
  // The steps above have moved the clock six seconds on, so this one is dated after the snooze.
  await restart([...notices, notice('new', { publishedAt: new Date().toISOString() })])
  expect(shown()).toBe('new')
  jest.setSystemTime(Date.now() + DAY_MS)
  await restart(notices)
  expect(shown()).toBe('undated')
})

// The first is broken JSON; the others are valid but not lists. `"a"` is also the id of the
// notice, so a plain search in that string would wrongly find it.
test.each(['[', '"a"', '{"a":1}'])('saved choices that read %s hide nothing', async saved => {
  for (const key of ['home_notice_snooze_until', 'home_notice_never_ids']) await tokenStore.set(key, saved)
  await openHome([notice('a')])
  expect(shown()).toBe('a')
})
