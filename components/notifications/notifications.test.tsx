/*
 * Drives the notification list, the bell, the app badge and the anniversary route through an
 * in-memory router, with the answers to requests and a few modules replaced. A test calls `open`,
 * which installs the answers, resets the shared stores and renders the routes; then it presses by
 * accessible name and checks paths, cards, toasts and drafts. Requests are kept in `sent`, so a
 * test can also prove that none was made. Time moves only by hand, so whatever waits on a timer
 * needs a `wait`.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library'
import { setBadge } from '@/device/system/notifications'
import type { User } from '@/domain/records/account/user'
import { DAY_MS } from '@/domain/time/calendarDay'
import { toISODate } from '@/domain/time/isoDate'
import AnniversaryLetter from '@/routes/anniversary-letter'
import NotificationsScreen from '@/routes/notifications'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { AppBadge } from './AppBadge'
import { NotificationBell } from './NotificationBell'

jest.mock('@/device/storage/tokenStore')
// `setBadge` is one spy for the whole file, so tests look at its last call and not at how often it
// was called.
jest.mock('@/device/system/notifications', () => ({ setBadge: jest.fn(async () => {}), listenForPushes: () => {} }))
jest.mock('@/components/kit/liquid/bottle/AnimatedVeluBottle', () => ({ AnimatedVeluBottle: () => null }))

/**
 * Takes fractions: -0.1 days is 2.4 hours ago, which makes `LATELY` recent but past.
 */
const inDays = (days: number) => new Date(Date.now() + days * DAY_MS)
const LATELY = inDays(-0.1).toISOString()
const MINJI = { id: 'p', name: '민지', relation: '친구', notes: ['등산'], anniversaries: [] }
const arrivals = (count: number) => ({
  memorials: Array.from({ length: count }, (_, i) => ({
    id: `m${i}`,
    title: '꽃',
    fromName: '민수',
    arrivedAt: LATELY,
  })),
})

/**
 * Runs the timers that fall due and lets promises settle between them, inside `act`, so the result
 * is rendered before the next check.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * A string must equal the whole accessible name, while a pattern may match a part. Since this
 * waits a second after the press, two presses in the same moment need `fireEvent.press` directly.
 */
const press = async (name: string | RegExp, role: 'button' | 'tab' = 'button') => {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}
/**
 * Finds arrivals only, not other kinds of cards, and gives an empty list when there are none.
 */
const cards = () => screen.queryAllByRole('button', { name: /도착했어요/ })

let sent: ReturnType<typeof answerRequests>
const sentAs = (call: string) => sent.filter(request => request.call === call).map(({ body }) => body)

/**
 * `answers` is spread last, so it overrides the quiet defaults. With a null path the app stays at
 * the index route, which is the bell; another path is pushed on top of it, so going back leads to
 * `/`.
 */
async function open(path: '/notifications' | `/anniversary-letter?${string}` | null, answers: Record<string, unknown>) {
  sent = answerRequests({
    'GET /messages': { messages: [] },
    'GET /recipients': { recipients: [MINJI] },
    'GET /trigger/status': { status: { state: 'active' } },
    'GET /memorials': arrivals(0),
    'GET /notifications/sent': {},
    'GET /me/point-transactions': { transactions: [] },
    'GET /system-letters': { systemLetters: [] },
    'GET /guardians': { guardians: [] },
    'GET /notice-shares': { noticeShares: [] },
    'GET /me/invite-joins': {},
    ...answers,
  })
  useAuthStore.setState({ token: 'token', onboarded: true, user: { id: 'me' } as User })
  // The stores live as long as the module, so without these resets the read marks and the draft of
  // one test would reach the next.
  useNotificationSeenStore.setState({ seenIds: new Set(), pending: [], hydrated: true, synced: true })
  useMessageStore.getState().clearDraft()
  // Without retries a refusal shows at once, and data that never goes stale is not fetched again
  // just because a screen mounts.
  const cache = new QueryClient({
    defaultOptions: { queries: { gcTime: Infinity, staleTime: Infinity, retry: false } },
  })
  const app = renderRouter({
    _layout: () => (
      <QueryClientProvider client={cache}>
        <Stack />
        <AppBadge />
      </QueryClientProvider>
    ),
    index: NotificationBell,
    notifications: NotificationsScreen,
    'anniversary-letter': AnniversaryLetter,
    'memorial/[id]': () => null,
    'message/compose': () => null,
    'receive/preview': () => null,
    people: () => null,
  })
  if (path) act(() => router.push(path))
  await wait(100)
  return app
}
// The toast store is shared as well; the wait lets leftover timers run out before the next test.
afterEach(async () => {
  dismissToast()
  await wait()
})

// Of 25 arrivals the list first shows 20, then all. The badge says 26, one more than there are
// arrival cards, and the unread tab says 25 once a card has been opened. Reading all while only 20
// are shown still brings the badge to 0, and the read cards stay in the full list.
test('looking reads nothing; a card reads itself, and one press reads all, those of later pages too', async () => {
  const app = await open('/notifications', { 'GET /memorials': arrivals(25) })
  expect(cards()).toHaveLength(20)
  await press('더 보기')
  expect(cards()).toHaveLength(25)
  expect(setBadge).toHaveBeenLastCalledWith(26)

  await press(/첫 번째 편지/)
  expect(app.getPathname()).toBe('/memorial/m0')
  act(() => router.back())
  await press('안 읽음 25', 'tab')
  expect(cards()).toHaveLength(20)
  await press('모두 읽음으로')
  expect(setBadge).toHaveBeenLastCalledWith(0)
  await press('전체보기로 이동')
  expect(cards()).toHaveLength(20)
})

// One letter for tomorrow whose reminder has been sent makes 2 on the bell but 1 on the icon.
// Queuing the ids as seen takes the bell down to 1 without the list being opened.
test('the bell counts more kinds than the icon, and a followed push reads them too', async () => {
  const letter = { id: 'L', title: '봄', status: 'scheduled', scheduledAt: inDays(1), recipients: [], attachments: [] }
  await open(null, {
    'GET /messages': { messages: [letter] },
    'GET /notifications/sent': { dueTomorrowSentAtByMessage: { L: LATELY } },
  })
  expect(screen.getByRole('button', { name: '알림, 안 읽음 2개' })).toBeTruthy()
  expect(setBadge).toHaveBeenLastCalledWith(1)
  act(() => useNotificationSeenStore.getState().queueSeen(['due1:L', 'defer:L']))
  expect(screen.getByRole('button', { name: '알림, 안 읽음 1개' })).toBeTruthy()
})

// With letters and memorials both refused there is a plain retry button; with only the memorials
// refused, a notice names the gap. Once both have loaded, a failed pull gives a toast instead, and
// neither the card nor the absence of a retry text changes.
test('what could not be loaded says so, and a pull that fails keeps the list', async () => {
  const letters = jest.fn<unknown, []>(() => refusal(503, 'busy'))
  const received = jest.fn<unknown, []>(() => refusal(503, 'busy'))
  await open('/notifications', { 'GET /messages': letters, 'GET /memorials': received })
  letters.mockReturnValue({ messages: [] })
  await press('다시 시도')
  received.mockReturnValue(arrivals(1))
  await press('불러오지 못한 알림이 있어요 · 다시 시도')
  expect(cards()).toHaveLength(1)

  letters.mockReturnValue(refusal(503, 'busy'))
  received.mockReturnValue(refusal(503, 'busy'))
  // The lookup throws unless exactly one element has `refreshing` set to false. `void` drops the
  // handler's result, so `act` stays synchronous and the `wait` below does the waiting.
  act(() => void screen.UNSAFE_getByProps({ refreshing: false }).props.onRefresh())
  await wait()
  expect(getToast()).toMatchObject({ variant: 'error' })
  expect(cards()).toHaveLength(1)
  expect(screen.queryByText(/다시 시도/)).toBeNull()
})

test('newcomers are greeted one at a time, each once, and a failed greeting can be sent again', async () => {
  const reward = { reason: 'invite_reward', amount: 100, label: '초대', createdAt: LATELY, inviteWelcome: 'ready' }
  const greet = jest.fn<unknown, []>(() => refusal(500, 'broken'))
  await open('/notifications', {
    'GET /me/point-transactions': { transactions: ['a', 'b'].map(id => ({ id, ...reward })) },
    'POST /me/invite-welcome': greet,
  })
  // Presses all ready buttons without a pause, so the second press meets a greeting that is still
  // under way and is dropped.
  const greetAll = async () => {
    for (const button of screen.getAllByRole('button', { name: '환영 인사 보내기' })) fireEvent.press(button)
    await wait()
  }
  await greetAll()
  expect(getToast()).toMatchObject({ variant: 'error' })
  greet.mockReturnValue({ already: true })
  await greetAll()
  expect(getToast()).toEqual({ message: '이미 환영 인사를 보냈어요', variant: 'info' })
  await press('환영 인사 보냈어요')
  // The first round sends `a` and is refused, the second sends `a` again and the answer `already`
  // counts as sent. Pressing the sent button adds no request, and `b` was dropped both times,
  // which leaves these two bodies.
  expect(sentAs('POST /me/invite-welcome')).toEqual([{ txId: 'a' }, { txId: 'a' }])
})

describe('an anniversary', () => {
  const DRAFT = 'POST /ai/from-context'
  const ROUTE = '/anniversary-letter?rid=p&label=생일'
  const draft = () => useMessageStore.getState().draft

  test('opens a letter that the AI has drafted, once', async () => {
    const anniversaries = [{ label: '첫: 만남', date: toISODate(inDays(1)) }]
    const app = await open('/notifications', {
      'GET /recipients': { recipients: [{ ...MINJI, anniversaries }] },
      [DRAFT]: { title: '그날', draft: '기억나?' },
    })
    // Two presses in one moment must give one request; `toMatchObject` also compares the length of
    // the array.
    fireEvent.press(screen.getByRole('button', { name: /내일은 민지의/ }))
    await press(/내일은 민지의/)
    expect(sentAs(DRAFT)).toMatchObject([{ text: '일정: 민지의 첫: 만남\n날짜: 오늘', notes: ['등산'] }])
    expect(app.getPathnameWithParams()).toBe('/message/compose?from=home')
    expect(draft()).toMatchObject({ title: '그날', body: '기억나?', recipients: [{ id: 'p' }] })
  })

  test('opens an empty letter when the AI fails', async () => {
    const app = await open(`${ROUTE}&days=3`, { [DRAFT]: refusal(500, 'broken') })
    expect(sentAs(DRAFT)).toMatchObject([{ text: '일정: 민지의 생일\n날짜: 오늘' }])
    expect([app.getPathname(), getToast()?.variant]).toEqual(['/message/compose', 'error'])
    // `toEqual` allows no further content, so this also proves that neither a title nor a body was
    // filled in.
    expect(draft()).toEqual({ recipients: [expect.objectContaining({ id: 'p' })] })
  })

  // The link says one day in both rows, but the noted date decides. Three days ahead, the text
  // speaks of today and the delivery is preset to that date; two days past, the text says so and
  // nothing is preset.
  test.each([
    ['arrives on it', 3, { mode: 'scheduled_share', date: toISODate(inDays(3)) }],
    ['is late, once the reminder is followed days after it', -2, null],
  ])('a letter for a day that is noted %s', async (_, days, preset) => {
    const anniversaries = [{ id: 'a', label: '첫 만남', date: toISODate(inDays(days)) }]
    await open('/anniversary-letter?rid=p&label=첫 만남&days=1', {
      'GET /recipients': { recipients: [{ ...MINJI, anniversaries }] },
      [DRAFT]: { title: '그날', draft: '기억나?' },
    })
    expect(sentAs(DRAFT)).toMatchObject([{ text: expect.stringContaining(days > 0 ? '오늘' : '2일 전') }])
    expect(useMessageStore.getState().draftPreset).toEqual(preset)
  })

  test('leads to the letter that was written for it and left among the drafts, from the push and from the list', async () => {
    const scheduledAt = inDays(1).toISOString()
    // The three drafts differ in one point each: `other` is for someone else, `dinner` is due
    // today, and `d` fits both the person and the day. Only `d` may be opened, and the AI isn't
    // asked.
    const draft = { id: 'd', recipients: [{ id: 'p' }], plan: { deliveryMode: 'scheduled_share', scheduledAt } }
    const today = { ...draft, id: 'dinner', plan: { ...draft.plan, scheduledAt: inDays(0).toISOString() } }
    const anniversaries = [{ label: '첫 만남', date: toISODate(inDays(1)) }]
    const answers = {
      'GET /messages': { messages: [{ ...draft, id: 'other', recipients: [{ id: 'q' }] }, today, draft] },
      'GET /recipients': { recipients: [{ ...MINJI, anniversaries }] },
    }
    const pushed = await open('/anniversary-letter?rid=p&label=첫 만남&days=1', answers)
    expect([pushed.getPathnameWithParams(), sentAs(DRAFT)]).toEqual(['/receive/preview?id=d&mailbox=draft', []])
    screen.unmount()
    const listed = await open('/notifications', answers)
    await press(/내일은 민지와의/)
    expect([listed.getPathnameWithParams(), sentAs(DRAFT)]).toEqual(['/receive/preview?id=d&mailbox=draft', []])
  })

  const tomorrow = inDays(1)
  // `getMonth` counts from 0, the delivery month from 1.
  const [deliveryMonth, deliveryDay] = [tomorrow.getMonth() + 1, tomorrow.getDate()]
  // Born 20 years before tomorrow, so `deliveryAge: 20` falls on the day of the anniversary.
  const birthdate = toISODate(new Date(tomorrow.getFullYear() - 20, tomorrow.getMonth(), tomorrow.getDate()))
  const yearly = { deliveryMode: 'after_death_yearly', deliveryMonth, deliveryDay }
  // The last column is the mailbox the letter is opened from. Undefined means that the letter is
  // passed over and a new one composed, even though its date matches: so it is when `deferIfAlive`
  // is set, and when the letter has been sent.
  test.each([
    ['is reserved for it', { deliveryMode: 'scheduled_share', scheduledAt: tomorrow.toISOString() }, 'scheduled'],
    ['is to go out on it each year', { ...yearly, deferIfAlive: false }, 'scheduled'],
    ['is only planned to do so', { deliveryMode: 'date', plan: { ...yearly, deferIfAlive: false } }, 'draft'],
    [
      'is for the age they reach',
      { deliveryMode: 'age', deliveryAge: 20, deliveryAgeRecipientId: 'p', deferIfAlive: false },
      'scheduled',
    ],
    ['waits for its writer’s death', { ...yearly, deferIfAlive: true }, undefined],
    ['has gone out', { scheduledAt: tomorrow.toISOString(), status: 'sent' }, undefined],
  ])('and a letter that %s', async (_, letter, mailbox) => {
    const app = await open('/anniversary-letter?rid=p&label=첫 만남&days=1', {
      'GET /messages': { messages: [{ id: 'd', recipients: [{ id: 'p', birthdate }], ...letter }] },
      'GET /recipients': {
        recipients: [{ ...MINJI, anniversaries: [{ label: '첫 만남', date: toISODate(tomorrow) }] }],
      },
      [DRAFT]: { title: '그날', draft: '기억나?' },
    })
    const there = mailbox ? `/receive/preview?id=d&mailbox=${mailbox}` : '/message/compose?from=home'
    expect(app.getPathnameWithParams()).toBe(there)
  })

  test('of someone who is gone leads to the people', async () => {
    // The only recipient has the id `p`, so `gone` matches nobody.
    const app = await open('/anniversary-letter?rid=gone&label=생일', {})
    expect(app.getPathname()).toBe('/people')
  })

  test('opens nothing for a user who has left meanwhile', async () => {
    // Answers after 5 seconds. About 200 ms in, the waiting text must still be there; then the
    // user goes back, and 6 more seconds let the answer arrive with the screen gone. It must
    // neither navigate nor fill the draft.
    const slowly = () => new Promise(answer => setTimeout(answer, 5000, { title: '그날', draft: '기억나?' }))
    const app = await open(ROUTE, { [DRAFT]: slowly })
    await wait(100)
    expect(screen.getByText('기념일 이야기를 떠올리고 있어요…')).toBeTruthy()
    act(() => router.back())
    await wait(6000)
    expect([app.getPathname(), draft()]).toEqual(['/', {}])
  })

  test('leaves a letter that is being written as it is', async () => {
    const app = await open(null, { [DRAFT]: { title: '그날', draft: '기억나?' } })
    act(() => router.push('/message/compose'))
    // The draft has content before the anniversary route opens. An AI answer is at hand, yet the
    // text must survive and the composer must be the screen that is left.
    useMessageStore.getState().setDraft({ body: '쓰던 글' })
    act(() => router.push(ROUTE))
    await wait()
    expect([app.getPathname(), draft()]).toEqual(['/message/compose', { body: '쓰던 글' }])
  })
})
