/*
 * Renders the section against scripted server answers and a fake clock, then checks the hints, the
 * closed feature, the end of polling and the correcting of items. Each test calls show first,
 * which installs the answers, mounts the section with a fresh query cache and lets the first
 * request settle. The recorded requests are shared through one variable that show replaces.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { answerRequests, refusal } from '@/services/testing'
import { dismissToast, getToast } from '@/stores/notices/toast'
import { SelfLearnedSection } from './SelfLearnedSection'

jest.mock('@/device/storage/tokenStore')
// Drawing each of its turns for two minutes would take seconds.
jest.mock('@/components/kit/states/Spinner', () => ({ Spinner: () => null }))

const GET = 'GET /me/self-personas/p1/learned'
const guitar = { id: 'a', text: '기타를 좋아함', kind: 'own', edited: true }
const swimming = { id: 'b', text: '수영을 배움', kind: 'told', edited: false }

/**
 * Moves the fake clock inside act, so that promises and state updates settle too; with 0 it only
 * flushes what is already due.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}

let requests: ReturnType<typeof answerRequests>
async function show(learned: unknown, others: Record<string, unknown> = {}) {
  requests = answerRequests({ [GET]: learned, ...others })
  // Without retries a refused request shows as a failure at once, and an infinite gcTime sets no
  // clean-up timers on the fake clock.
  const cache = new QueryClient({
    defaultOptions: { queries: { retry: false, gcTime: Infinity }, mutations: { gcTime: Infinity } },
  })
  render(
    <QueryClientProvider client={cache}>
      <SelfLearnedSection personaKey="p1" label="스무 살의 나" avatarUri="" />
    </QueryClientProvider>,
  )
  await wait()
}

beforeEach(() => jest.useFakeTimers())
afterEach(async () => {
  dismissToast()
  // Timers still pending get their time on the fake clock before the real one returns.
  await wait(10_000)
  jest.useRealTimers()
})

test.each([
  ['nothing was written yet', { enabled: true }, /하나씩 쌓여요/, false],
  ['letters told nothing', { enabled: true, letterCount: 3 }, /잠시 뒤에 다시 확인/, false],
  ['the first letter is read', { enabled: true, learning: 'running', letterCount: 1 }, /정리하고 있어요/, true],
  ['there is no answer', refusal(500, 'server_error'), /알게 된 것이에요/, false],
])('the hint when %s', async (_, learned, hint, isLearning) => {
  await show(learned)
  screen.getByText(hint)
  expect(screen.queryByLabelText(/편지를 읽/) !== null).toBe(isLearning)
})

test('while the feature is closed there is nothing at all', async () => {
  await show({ enabled: false, items: [guitar] })
  expect(screen.toJSON()).toBeNull()
})

test('what was learned before is shown when the server takes too long to read on', async () => {
  await show({ enabled: true, learning: 'running', items: [guitar, swimming] })
  expect(screen.queryByText(guitar.text)).toBeNull()
  await wait(120_000)
  screen.getByText('스무 살의 나의 이야기 · 내가 고침')
  screen.getByText('편지로 전해 들은 지금의 일')
  // The server answers "running" forever, so the count must have grown by polling and then stay as
  // it is for another minute.
  const asked = requests.length
  expect(asked).toBeGreaterThan(30)
  await wait(60_000)
  expect(requests).toHaveLength(asked)
})

test('a correction is sent as one line, and the list is read anew also when it fails', async () => {
  const other = { ...swimming, text: '새 소식' }
  // Each GET takes the next list: the first on mounting, the second after the refused PATCH, the
  // empty one after the DELETE.
  const lists = [[swimming], [other], []]
  const answers = { 'PATCH /me/self-learned/b': refusal(404, 'not_found'), 'DELETE /me/self-learned/b': '' }
  await show(() => ({ enabled: true, items: lists.shift() }), answers)
  await press(/수영을 배움/)
  // Trimmed, this is a single character, below the minimum of two, so saving stays disabled.
  fireEvent.changeText(screen.getByLabelText('배운 것'), ' 수')
  expect(screen.getByRole('button', { name: '고치기' })).toBeDisabled()
  fireEvent.changeText(screen.getByLabelText('배운 것'), ' 수영을   시작함 ')
  await press('고치기')
  expect(requests[1]).toMatchObject({ call: 'PATCH /me/self-learned/b', body: { text: '수영을 시작함' } })
  expect(getToast()?.message).toBe('고치지 못했어요\n잠시 후 다시 시도해 주세요')
  await wait(1000)
  await press(/새 소식/)
  await press('지우기')
  await wait(1000)
  // The first two calls, the opening GET and the PATCH, are cut off; the GET after each change is
  // what counts.
  expect(requests.map(({ call }) => call).slice(2)).toEqual([GET, 'DELETE /me/self-learned/b', GET])
  expect(screen.queryByText('새 소식')).toBeNull()
})
