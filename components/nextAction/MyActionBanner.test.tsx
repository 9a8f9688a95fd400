/*
 * Plays the banner through whole rounds with fake timers: the drop, the dots, the pop of the
 * button, then a tap, a long press or a refresh. Server answers are faked by call name and the
 * requests are kept, so the tests check what was reported as well as what stands on the card.
 * Running an action is mocked, and so are the kinds that the device hides.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { MyActionBanner } from './MyActionBanner'

/**
 * Jest lifts the jest.mock calls above this line and lets their factories name an outer variable
 * like this one only if it begins with "mock". The fake hook reads it at render, when it has its
 * value.
 */
const mockRun = jest.fn()
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('./useRunMyAction', () => ({ useRunMyAction: () => mockRun }))
jest.mock('./deviceKinds', () => ({
  useDeviceHiddenKinds: () => new Set(['me_calendar_link']),
  useVeluColorCardCopy: () => ({ title: '색을 바꿔 볼까요', sub: '새 계절이에요' }),
}))

const EVENT = 'POST /me/next-actions/event'
const DISMISS = 'POST /me/next-actions/dismiss'
const action = (kind: string, tied = true) => ({ kind, title: kind, tied, action: { path: `/${kind}`, label: '열기' } })
const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Finds the card in both states, as its label ends either in the button's word or in the loading
 * text.
 */
const card = () => screen.getByRole('button', { name: /열기$|불러오는 중$/ })
const title = () =>
  card().props.accessibilityLabel?.replace('. 열기', '') ?? screen.getByText(/색을/).props.children.trim()

let actions: ReturnType<typeof action>[]
let requests: ReturnType<typeof answerRequests>
let cache: QueryClient
const sent = (call: string) => requests.filter(request => request.call === call).map(({ body }) => body)

function show(answers = {}) {
  useAuthStore.setState({ user: { id: 'me' } as User })
  // The list is answered by a function, so each request reads `actions` afresh. A test changes
  // what the next fetch brings by assigning that variable.
  requests = answerRequests({ 'GET /me/next-actions': () => ({ actions }), [EVENT]: {}, ...answers })
  cache = new QueryClient()
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={cache}>{children}</QueryClientProvider>
  )
  render(<MyActionBanner mountedAt={Date.now()} />, { wrapper })
}

async function dropIn() {
  // No layout is measured in a test, and SlideDownIn doesn't drop a card without a height, so one
  // is handed in. The steps then follow the code: 450 ms until the drop, time for the spring, 1500
  // ms of dots, and 300 ms until the button pops and 'shown' is sent.
  fireEvent(card(), 'layout', { nativeEvent: { layout: { height: 78 } } })
  for (const ms of [450, 2000, 1500, 300]) await pass(ms)
}

test('each refresh brings the next action that suits the device, and a new order does not', async () => {
  // One action isn't tied and the calendar kind is hidden, which leaves two. The rotation starts
  // at a random place, so the two rounds are compared sorted.
  actions = [action('a'), action('loose', false), action('me_calendar_link'), action('me_velu_color')]
  show()
  await dropIn()
  const first = title()
  screen.rerender(<MyActionBanner mountedAt={0} refreshSignal={1} />)
  expect(title()).toBe('제안을 불러오는 중')
  await dropIn()
  const second = title()
  expect([first, second].sort()).toEqual(['a', '색을 바꿔 볼까요'])

  actions = [...actions].reverse()
  cache.invalidateQueries()
  await pass(1000)
  expect(title()).toBe(second)
  // Still two reports after the reordered list: the button wasn't mounted a second time for the
  // same kind.
  expect(sent(EVENT)).toMatchObject([{ event: 'shown' }, { event: 'shown' }])
})

test('a tap runs the action only once it can be read', async () => {
  actions = [action('a')]
  show()
  await pass()
  fireEvent.press(card())
  expect(mockRun).not.toHaveBeenCalled()
  await dropIn()
  fireEvent.press(card())
  await pass()
  expect(mockRun).toHaveBeenCalledWith({ path: '/a', label: '열기' })
  expect(sent(EVENT).at(-1)).toEqual({ kind: 'a', event: 'clicked' })
})

test('a dismissal that fails can be tried again, and with the last action the banner goes', async () => {
  actions = [action('a')]
  // The first call is refused and later ones succeed. The second press finds its button only if
  // the sheet stayed open after the refusal.
  const dismiss = jest.fn().mockReturnValueOnce(refusal(500, 'internal')).mockReturnValue({})
  show({ [DISMISS]: dismiss })
  await dropIn()
  fireEvent(card(), 'longPress')
  await pass(500)
  fireEvent.press(screen.getByText('이 제안은 그만 보기'))
  await pass(500)
  expect(getToast()?.message).toBe('잠시 뒤 다시 해 주세요')

  actions = []
  fireEvent.press(screen.getByText('이 제안은 그만 보기'))
  await pass(1000)
  expect(sent(DISMISS).at(-1)).toEqual({ kind: 'a', mode: 'stop' })
  expect(screen.queryByLabelText(/열기$/)).toBeNull()
})

test('two lines that take turns are both spoken', async () => {
  actions = [Object.assign(action('a'), { title: '소중한 날,', sub: '편지로 남겨요' })]
  show()
  await dropIn()
  expect(card()).toHaveAccessibleName(/소중한 날,.*편지로 남겨요.*열기/)
})
