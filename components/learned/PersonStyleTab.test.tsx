/*
 * Checks which of the tab's views appears for a given record, and when a new style type is
 * reported as seen. The show helper answers both reads, and lets a test replace or add answers,
 * such as one for the report. Time moves only through wait, so the limits of two minutes and three
 * seconds can be tested from both sides. Calls are counted in the shared request list, which show
 * replaces on each use.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, render, screen } from '@testing-library/react-native'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests, refusal } from '@/services/testing'
import { PersonStyleTab } from './PersonStyleTab'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
// Two minutes of its frames take long to draw.
jest.mock('@/components/kit/states/Spinner', () => ({ Spinner: () => null }))

const JIYEONG = { id: '1', name: '지영', relation: '친구' } as Recipient
const SEEN = 'POST /recipients/1/style-type/seen'
const SECTIONS = [{ title: '말끝', body: '반말체로 써요.' }]
const TYPE = { line: '담백한 단짝', fresh: { kind: 'first' } }

/**
 * Waiting zero milliseconds still lets pending answers arrive, so show can settle without using up
 * any of the time that a test measures.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))

let requests: ReturnType<typeof answerRequests>
const countOf = (call: string) => requests.filter(request => request.call === call).length

/**
 * The extra answers are spread last, so they win over the two defaults when they name the same
 * call.
 */
async function show(record: object, type: unknown = {}, answers: object = {}) {
  requests = answerRequests({
    'GET /recipients/1/letter-memory': { enabled: true, ...record },
    'GET /recipients/1/style-type': type,
    ...answers,
  })
  const app = render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })}>
      <PersonStyleTab person={JIYEONG} avatarUri="file:///a.png" />
    </QueryClientProvider>,
  )
  await wait()
  return app
}

const NEED = '직접 쓴 편지\n세 통이 필요해요'
// The record's fields decide the view. Sections outrank a running read, and an empty list of them
// still counts as a finished reading, so the banner with the rules is shown instead of the
// missing-style text.
test.each([
  ['the feature isn’t open yet', { enabled: false }, '곧 열려요...'],
  ['there is no letter', {}, '지영이에게 쓴 편지가 아직 없어요'],
  ['there are enough letters', { why: { letters: 3, eligible: 3 } }, /^말투를 정리하고 있어요/],
  ['the server reads again', { learning: 'running', styleSections: SECTIONS }, '반말체로 써요.'],
  ['it found nothing to say', { styleSections: [] }, '말투는 이런 기준으로 읽어요'],
])('when %s', async (_, record, text) => {
  await show(record)
  expect(screen.getByText(text)).toBeOnTheScreen()
})

test('the first reading is waited for, but not for longer than two minutes', async () => {
  await show({ learning: 'queued' })
  // One second short of the limit the status still stands; the next second reaches 120 and the tab
  // falls back to what is missing.
  await wait(119_000)
  expect(screen.getByLabelText('곧 편지를 읽기 시작해요')).toBeVisible()
  await wait(1000)
  expect(screen.getByText(NEED)).toBeVisible()
  // The type is requested by the view that shows a style, which never mounted here.
  expect(countOf('GET /recipients/1/style-type')).toBe(0)
})

describe('a new type', () => {
  test('is reported once it was shown for a while, and can still be read afterwards', async () => {
    // A copy, because the report changes it and the shared constant must stay new for the other
    // tests.
    const type: { line: string; fresh: object | null } = { ...TYPE }
    const see = () => {
      type.fresh = null
      return {}
    }
    // The answer is a function so that a read after the report finds fresh set to null, as see has
    // left it.
    await show({ styleSections: SECTIONS }, () => ({ ...type }), { [SEEN]: see })
    // The report is due at three seconds: none after 2900 ms, one after 100 more.
    await wait(2900)
    expect(countOf(SEEN)).toBe(0)
    await wait(100)
    // The type is read twice, at first and again after the report succeeded.
    expect([countOf(SEEN), countOf('GET /recipients/1/style-type')]).toEqual([1, 2])
    await wait(10_000)
    expect(countOf(SEEN)).toBe(1)
    // The banner keeps its announcement although the server no longer calls the type new.
    expect(screen.getByText('지영이에게 쓰는 말투 유형이 나왔어요')).toBeOnTheScreen()
  })

  test('isn’t when the tab was left sooner', async () => {
    const { unmount } = await show({ styleSections: SECTIONS }, TYPE)
    await wait(2900)
    unmount()
    await wait(10_000)
    expect(countOf(SEEN)).toBe(0)
  })

  test('stays new when the report fails', async () => {
    await show({ styleSections: SECTIONS }, TYPE, { [SEEN]: refusal(500, 'internal') })
    await wait(10_000)
    // A refused report is neither repeated nor followed by another read of the type.
    expect([countOf(SEEN), countOf('GET /recipients/1/style-type')]).toEqual([1, 1])
  })
})
