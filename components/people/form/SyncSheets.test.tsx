/*
 * Checks the sheets that offer a person's own data, against faked requests and faked time. Each
 * test mounts the sheets through visit, answers by pressing buttons, and then looks at three
 * things: what went into the form, which requests were sent and what the toast says.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'
import { SyncSheets } from './SyncSheets'

jest.mock('@/device/storage/tokenStore')

const jisu = { id: '1', name: '지수' } as Recipient
const EMAIL = '지수님의 이메일을 가져올까요?'
const BIRTHDATE = '지수님의 생일을 가져올까요?'

/**
 * Moves the faked clock inside act, letting promises settle on the way, so that answers arrive and
 * one sheet can make room for the next before the test looks.
 */
const wait = (ms = 2000) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}

const change = jest.fn()
/**
 * Shortens "POST /recipients/1/email-sync/apply" to "POST email-sync/apply" and drops the loading
 * of the offers, so that only the user's answers remain.
 */
const calls = () => requests.map(({ call }) => call.replace('/recipients/1/', '')).filter(call => call !== 'GET invite')
let requests: ReturnType<typeof answerRequests>

async function visit(taken: { email: string } | null) {
  const offers = {
    emailSync: { status: 'fill', emailMasked: 'ji***@a.b' },
    birthdateSync: { status: 'change', birthdateMasked: '1995.**.**' },
  }
  // A truthy answer also closes the offer on the faked server. With null the offer stays open and
  // the reply is an empty object, which stands for a value that could not be taken.
  const settle = (field: 'emailSync' | 'birthdateSync', answer: unknown) => () => {
    if (answer) offers[field].status = 'none'
    return answer ?? {}
  }
  // The offers are cloned for each reply. Otherwise the query cache would hold the very object
  // that settle changes, and an offer would vanish without being loaded again.
  requests = answerRequests({
    'GET /recipients/1/invite': () => structuredClone(offers),
    'POST /recipients/1/email-sync/apply': settle('emailSync', taken),
    'POST /recipients/1/birthdate-sync/dismiss': settle('birthdateSync', {}),
  })
  const cache = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } })
  render(
    <QueryClientProvider client={cache}>
      <SyncSheets recipient={jisu} change={change} />
    </QueryClientProvider>,
  )
  await wait()
}

beforeEach(() => {
  jest.useFakeTimers()
  change.mockReset()
})
afterEach(() => jest.useRealTimers())

test('offers come one after the other; one that is taken goes into the form', async () => {
  await visit({ email: 'jisu@a.b' })
  screen.getByText(EMAIL)
  screen.getByText('ji***@a.b')
  expect(screen.queryByText(BIRTHDATE)).toBeNull()

  await press('가져오기')
  expect(change.mock.calls).toEqual([[{ email: 'jisu@a.b' }]])
  expect(getToast()?.message).toBe('이메일을 입력했어요\n저장하면 반영돼요')
  screen.getByText(BIRTHDATE)
  await press('그대로 두기')
  expect(calls()).toEqual(['POST email-sync/apply', 'POST birthdate-sync/dismiss'])
  expect(change).toHaveBeenCalledTimes(1)
  expect(screen.queryByText(BIRTHDATE)).toBeNull()
})

test('one that could not be taken is told, and left for another visit', async () => {
  await visit(null)
  await press('가져오기')
  expect(getToast()).toMatchObject({ variant: 'error' })
  expect(change).not.toHaveBeenCalled()
  // The birthday is not offered either: the unanswered email is still first in line, and its sheet
  // is over for this visit.
  expect(screen.queryByText(/가져올까요/)).toBeNull()
})
