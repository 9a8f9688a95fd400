/*
 * Mounts the calendar route under a stack and tabs, with requests answered from a table, and
 * checks what the user sees by role, label and text. `open` starts a test: it fills the table and
 * the signed-in user, renders at a query and lets the first fetches end. A test then presses,
 * navigates, or replaces an entry of `answers` and has it fetched again. Time is moved by hand
 * through `wait`.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { router, Stack } from 'expo-router'
import { Tabs } from 'expo-router/js-tabs'
import { act, fireEvent, renderRouter, screen, within } from 'expo-router/testing-library'
import { RefreshControl } from 'react-native'
import { VideoThumb } from '@/components/media/thumbs/VideoThumb'
import { at, fromService, MOTHER, NOW, received, someone, written } from '@/domain/mailbox/testing'
import type { User } from '@/domain/records/account/user'
import Mailbox from '@/routes/(tabs)/calendar'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/services/media/videoPoster', () => ({
  cachedPoster: () => 'poster.jpg',
  getPoster: async () => 'poster.jpg',
}))

const SENT = { status: 'sent', deliveryMode: 'live_share', sentAt: at(3) } as const
/**
 * The first argument is the letter's id and, unless a `title` is given, also its title; that is
 * why `focus` below can ask for a letter by the words on its card.
 */
const LETTERS = [
  written('보낸 편지', 3, SENT),
  written('민수 편지', 2, SENT, someone('a', '민수')),
  written('쓰다 만 편지', 4, { deliveryMode: 'live_share' }),
  written('기일 편지', 4, { deliveryMode: 'after_death' }),
]
const MEMORIALS = [
  received('a', 5, {
    title: '엄마 편지',
    fromName: '김영희',
    senderId: MOTHER.id,
    gallery: ['/uploads/a.jpg', '/uploads/b.mp4'],
  }),
  received('b', 4, { title: '낯선 편지', fromName: '박철수', readAt: at(6) }),
]

let cache: QueryClient
let answers: Record<string, unknown>
afterEach(() => cache.clear())

/**
 * The usual 500 ms is longer than the 300 ms after which the notice of a wait appears, so a test
 * that looks right after `open` or `go` would see it.
 */
const wait = (ms = 500) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (role: string, name: string | RegExp) => {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait()
}
const go = async (path: Parameters<typeof router.navigate>[0]) => {
  act(() => router.navigate(path))
  await wait()
}
const card = (title: string) => within(screen.getByRole('button', { name: new RegExp(title) }))
/**
 * Two to four characters must stand before ' 편지' for a title to be counted: '쓰다 만 편지' has four,
 * the space among them.
 */
const titles = () => screen.queryAllByText(/^.{2,4} 편지$/).map(({ props }) => props.children)
const openMailbox = () => within(screen.getByLabelText('편지함')).getByRole('tab', { selected: true })

async function open(query = '', changes: Record<string, unknown> = {}, user: Partial<User> = {}) {
  answers = {
    'GET /messages': { messages: LETTERS },
    'GET /memorials': { memorials: MEMORIALS },
    'GET /system-letters': { systemLetters: [fromService('w', 1, { title: '환영 편지' })] },
    'GET /recipients': { recipients: [MOTHER] },
    'GET /me/stars': { stars: [] },
    ...changes,
  }
  answerRequests(answers)
  useAuthStore.setState({ token: 'token', user: { id: 'me', name: '김지수', ...user } as User })
  // Without retries a refused request is an error at once, and with five minutes of freshness a
  // query isn't fetched anew just because another component mounts.
  cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, staleTime: 300_000, retry: false } } })
  const app = renderRouter(
    {
      _layout: () => (
        <QueryClientProvider client={cache}>
          <Stack />
        </QueryClientProvider>
      ),
      '(tabs)/_layout': () => <Tabs tabBar={() => null} />,
      '(tabs)/index': () => null,
      '(tabs)/calendar': Mailbox,
      'memorial/[id]': () => null,
      'receive/preview': () => null,
    },
    { initialUrl: `/calendar${query}` },
  )
  jest.setSystemTime(NOW)
  await wait()
  return app
}

test('a received card tells who wrote and what is unread, and shows a video as one', async () => {
  await open()
  expect(titles()).toEqual(['엄마 편지', '낯선 편지', '환영 편지'])
  expect(screen.getAllByText('안 읽음')).toHaveLength(1)
  card('엄마 편지').getByText('엄마가')

  // No layout is measured in a test, so the width of the gallery is handed in; b.mp4 must then be
  // drawn as a video.
  fireEvent(screen.UNSAFE_getByProps({ gap: 5 }).children[0] as never, 'layout', {
    nativeEvent: { layout: { width: 300 } },
  })
  await wait()
  expect(screen.UNSAFE_getByType(VideoThumb).props.uri).toMatch(/b\.mp4$/)
})

test('the chosen person follows to the next mailbox, and is let go where they have no letter', async () => {
  const app = await open('?mailbox=sent')
  await press('radio', '엄마 1통')
  expect(titles()).toEqual(['보낸 편지'])
  await press('tab', '받은')
  expect(titles()).toEqual(['엄마 편지'])
  // Nothing is starred, so this mailbox has no chip for 엄마 and the choice of her is dropped for
  // good: back in the sent mailbox both letters show.
  await press('tab', '별')
  screen.getByText(/별 표시한/)
  await press('tab', '보낸')
  expect(titles()).toEqual(['보낸 편지', '민수 편지'])

  await press('radio', '민수 1통')
  await press('button', /민수 편지/)
  expect(app.getSearchParams()).toEqual({ id: '민수 편지', mailbox: 'sent', toName: '민수' })
})

test.each([
  ['an undated letter that is called scheduled', '쓰다 만 편지', 'scheduled', '임시'],
  ['a waiting letter', '기일 편지', '', '보낼'],
  ['a sent letter', '보낸 편지', 'sent', '보낸'],
])('%s lights up in its own mailbox, without a wait', async (_, focus, mailbox, tab) => {
  await open()
  // This choice has no part in the letter asked for next; the request must replace it, or the
  // letter's card would stay hidden.
  await press('radio', '박철수 1통')
  await go({ pathname: '/calendar', params: { focus, mailbox } })
  expect(openMailbox()).toHaveTextContent(tab)
  card(focus).getByTestId('highlight')
  expect(screen.queryByText(/%$/)).toBeNull()

  // The user is free to go on, whatever is fetched later.
  await press('tab', '받은')
  // The same letters in another order make a new list, which must not lead the user back to the
  // letter: the request was answered already.
  answers['GET /messages'] = { messages: LETTERS.slice().reverse() }
  await act(() => cache.invalidateQueries({ queryKey: ['messages'] }))
  await wait(5000)
  expect(openMailbox()).toHaveTextContent('받은')

  // The light is out after 3500 + 700 = 4200 ms, so the highlight found here can't be left over
  // from the first request; another `t` makes this a new one.
  await go({ pathname: '/calendar', params: { focus, mailbox, t: '2' } })
  card(focus).getByTestId('highlight')
})

test('a letter that is not in the list yet is waited for, but not for ever', async () => {
  await open('?focus=late')
  screen.getByText('편지함에 담고 있어요…')
  answers['GET /messages'] = { messages: [written('late', 9, { title: '늦은 편지' }), ...LETTERS] }
  await act(() => cache.invalidateQueries({ queryKey: ['messages'] }))
  await wait()
  expect(openMailbox()).toHaveTextContent('임시')
  expect(screen.queryByText(/%$/)).toBeNull()

  await go('/calendar?focus=gone&mailbox=sent')
  screen.getByText('편지를 보내고 있어요…')
  await wait(10_000)
  await wait()
  expect(screen.queryByText(/%$/)).toBeNull()
})

test('only the letters asked for show, until the user goes to another tab', async () => {
  // The ids come apart as 'a', ' w' and two empty ones; the blank and the empty entries must do no
  // harm.
  await open('?go=unread&ids=a,%20w,,')
  expect(titles()).toEqual(['엄마 편지', '환영 편지'])
  expect(screen.queryByRole('radio', { checked: true })).toBeNull()
  await press('button', /엄마 편지/)
  // The letter lay over the tabs and the tab itself was not left, so the two letters asked for
  // still show; the visit to `/` below ends that.
  act(() => router.back())
  await wait()
  expect(titles()).toHaveLength(2)

  await go('/')
  await go('/calendar')
  expect(titles()).toHaveLength(3)

  await go('/calendar?go=unread&ids=gone')
  screen.getByText(/남아 있지 않아요/)
  await press('button', '받은 편지 전체 보기')
  expect(titles()).toHaveLength(3)
})

test.each([
  ['', 'GET /memorials', { memorials: MEMORIALS }],
  ['?mailbox=scheduled', 'GET /messages', { messages: LETTERS }],
  ['?mailbox=star', 'GET /me/stars', { stars: [{ kind: 'system', id: 'w', starredAt: at(9) }] }],
])('a first load that fails never reads as an empty mailbox: %s %s', async (query, call, answer) => {
  await open(query, { [call]: refusal(500, 'broken') })
  expect(screen.queryByText(/없어요/)).toBeNull()
  screen.getByRole('radio', { name: '전체' })
  // The answer is put right before the press, as the button fetches what has no data yet.
  answers[call] = answer
  await press('button', '다시 시도')
  expect(titles()).not.toEqual([])
})

test('a refresh that fails keeps the letters and says so', async () => {
  await open()
  answers['GET /memorials'] = refusal(500, 'broken')
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh')
  await wait()
  expect(titles()).toHaveLength(3)
  expect(getToast()).toEqual({ variant: 'error', message: expect.stringContaining('편지를 불러오지 못했어요') })
})

test('held letters are told of above the received ones only', async () => {
  await open('', {}, { heldLetterCount: 3 })
  await wait(2000)
  screen.getByText('편지 수신 설정 때문에 편지 3통을 못 받았어요')
  await press('tab', '보낸')
  expect(screen.queryByText(/못 받았어요/)).toBeNull()
})
