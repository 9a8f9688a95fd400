/*
 * Drives the section against canned server answers under fake timers, so that two minutes of
 * polling pass at once. The show helper registers the answer, renders the section and lets a
 * second go by; the tests then press, type or wait, and check the screen, the two callbacks or the
 * list of requests. That list and the callback mocks are shared by the tests: show replaces the
 * one, and the other is cleared before each test.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests } from '@/services/testing'
import { LetterMemorySection } from './LetterMemorySection'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
// Two minutes of its frames take long to draw.
jest.mock('@/components/kit/states/Spinner', () => ({ Spinner: () => null }))

/**
 * Advancing inside act lets promises and state updates that the timers set off settle before the
 * next check.
 */
const wait = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}
const write = (text: string) => fireEvent.changeText(screen.getByLabelText('편지에서 기억해 둔 것'), text)
/**
 * Reads whether the save button is enabled; it throws when no sheet is open, because getByRole
 * finds no button then.
 */
const isReady = () => !screen.getByRole('button', { name: '고치기' }).props.accessibilityState?.disabled

const JIYEONG = { id: '1', name: '지영', relation: '친구' } as Recipient

const onDelete = jest.fn()
const onEdit = jest.fn()
let requests: ReturnType<typeof answerRequests>

/**
 * The staged props are spread after the empty defaults, so a test names just what it needs.
 * Infinite gcTime keeps the query cache from setting a clean-up timer, and without retries a
 * failed request shows up at once.
 */
async function show(answer: object, staged: { deletedIds?: string[]; edits?: Record<string, string> } = {}) {
  requests = answerRequests({ 'GET /recipients/1/letter-memory': { enabled: true, ...answer } })
  render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })}>
      <LetterMemorySection
        person={JIYEONG}
        deletedIds={[]}
        edits={{}}
        {...staged}
        onDelete={onDelete}
        onEdit={onEdit}
      />
    </QueryClientProvider>,
  )
  await wait()
}

beforeEach(() => jest.clearAllMocks())

test('what the user deletes and rewords is shown at once and left to the page', async () => {
  const memories = [
    { id: 'a', text: '커피를 좋아해' },
    { id: 'b', text: '수영을 배워' },
    { id: 'c', text: '이사를 했어' },
  ]
  await show({ memories }, { deletedIds: ['c'], edits: { b: '수영을 가르쳐' } })
  expect(screen.queryByText('이사를 했어')).toBeNull()

  await press('커피를 좋아해')
  expect(isReady()).toBe(false)
  // Without the blanks around it this is one character, short of the minimum of two, so saving
  // stays disabled.
  write(' 차 ')
  expect(isReady()).toBe(false)
  // The text handed on has lost its outer blanks, and its line break has become a space.
  write(' 커피보다\n차를 좋아해 ')
  await press('고치기')
  expect(onEdit.mock.calls).toEqual([['a', '커피보다 차를 좋아해']])

  await press('수영을 가르쳐')
  // Typing the server's own wording again has to undo the edit, hence null below instead of the
  // text.
  write('수영을 배워')
  await press('고치기')
  expect(onEdit).toHaveBeenLastCalledWith('b', null)

  await press('수영을 가르쳐')
  await press('지우기')
  expect(onDelete.mock.calls).toEqual([['b']])
  // The one request is the first load: neither rewording nor deleting sends anything from here.
  expect(requests).toHaveLength(1)
})

test('memories come twenty at a time', async () => {
  // 45 memories show as 20, then 40, then 45, and the button names what the next press adds: 20,
  // then 5.
  await show({ memories: Array.from({ length: 45 }, (_, i) => ({ id: `${i}`, text: `기억 ${i}` })) })
  const count = () => screen.getAllByText(/^기억 \d+$/).length
  expect(count()).toBe(20)
  await press('20개 더 보기')
  expect(count()).toBe(40)
  await press('5개 더 보기')
  expect(count()).toBe(45)
  expect(screen.queryByText(/더 보기/)).toBeNull()
})

test('the server is waited for while it reads, but not for longer than two minutes', async () => {
  await show({ learning: 'running', memories: [{ id: 'a', text: '커피를 좋아해' }] })
  // With the second that show has already waited this makes 119, just short of the limit; the next
  // two seconds pass it.
  await wait(118_000)
  expect(screen.getByLabelText('편지를 읽고 있어요')).toBeVisible()
  expect(screen.queryByText('커피를 좋아해')).toBeNull()
  await wait(2000)
  expect(screen.getByText('커피를 좋아해')).toBeOnTheScreen()
  // The count is taken after the limit, so that another minute without a new request proves that
  // polling has ended.
  const asked = requests.length
  expect(asked).toBeGreaterThan(30)
  await wait(60_000)
  expect(requests).toHaveLength(asked)
})

// Each row gives the server's counts and the headline they lead to. The last column is left out
// where the server's hint is shown, which then breaks into a new line after each sentence.
test.each([
  [
    'there is no letter',
    { letters: 0 },
    '이야기가 쌓이면...',
    '지영이에게 쓴 편지가 생기면\n이 자리에 차곡차곡 기억해 둘게요',
  ],
  ['none was written by hand', { letters: 2 }, '직접 쓴 편지를 기다려요...'],
  ['none may be read', { letters: 2, handEdited: 1 }, '직접 쓴 편지를 기다려요...'],
  ['none was read yet', { letters: 2, handEdited: 1, eligible: 1 }, '읽을 차례를 기다려요...'],
  ['they told nothing', { letters: 2, handEdited: 1, eligible: 1, scanned: 1 }, '함께한 이야기를 기다려요...'],
])('nothing is remembered because %s', async (_, why, headline, reason = '아직이에요.\n곧 봐요.') => {
  await show({ why: { ...why, hint: '아직이에요. 곧 봐요.' } })
  expect(screen.getByText(headline)).toBeVisible()
  expect(screen.getByText(reason)).toBeVisible()
})

test('nothing is shown where the feature isn’t open yet', async () => {
  await show({ enabled: false })
  expect(screen.queryByText('편지에서 기억해 둔 것')).toBeNull()
})
