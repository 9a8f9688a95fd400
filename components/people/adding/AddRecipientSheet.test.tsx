/*
 * Checks the entries of the sheet for adding someone: the pages they open, whether a new self is
 * offered, and the invitation that fetches a link, shows its text and hands it to the share sheet.
 * `Owner` holds the visibility and lends out `reopen`, `open` renders with default answers, and
 * `sent` picks the recorded requests of one call. Much of it concerns timing, so the clock is fake
 * and moves only by `wait`.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useState } from 'react'
import { shareText } from '@/device/sharing/shareSheet'
import { answerRequests, refusal } from '@/services/testing'
import { dismissToast, getToast, markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { AddRecipientSheet } from './AddRecipientSheet'

jest.mock('@/device/storage/tokenStore')
// Each test decides how sharing ends, since this mock gives no answer by itself.
jest.mock('@/device/sharing/shareSheet', () => ({ shareText: jest.fn() }))
jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))

const LINK = 'GET /me/invite-link'
const SHARED = 'POST /me/invite-link/shared'
const link = { code: 'aaaaaaaaaa', text: '편지를 주고받아요' }

const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
/**
 * Does not move the clock, so two presses in a row come before any timer has fired.
 */
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }))

let requests: ReturnType<typeof answerRequests>
const sent = (call: string) => requests.filter(request => request.call === call)

/**
 * Set anew whenever `Owner` renders, so a test can open the sheet again from outside after it has
 * closed itself.
 */
let reopen = () => {}
function Owner({ returnTo }: { returnTo?: string }) {
  const [visible, setVisible] = useState(true)
  reopen = () => setVisible(true)
  return <AddRecipientSheet visible={visible} onClose={() => setVisible(false)} returnTo={returnTo} />
}

async function open(answers: Record<string, unknown> = {}, returnTo?: string) {
  // The test's own answers come last and replace the defaults for the same call.
  requests = answerRequests({ 'GET /app/features': { selfReply: true }, [LINK]: link, [SHARED]: {}, ...answers })
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } })
  render(
    <QueryClientProvider client={cache}>
      <Owner returnTo={returnTo} />
    </QueryClientProvider>,
  )
  await wait()
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.mocked(router.push).mockClear()
  // Unlike `mockClear`, this also removes the implementation that an earlier test has set.
  jest.mocked(shareText).mockReset()
})
afterEach(async () => {
  dismissToast()
  await wait(10_000)
  jest.useRealTimers()
})

const CONTACTS = '/people/pick-contact'
const PERSON = '/people/add'
// The columns are the button, `returnTo`, the page and its params. `from` appears only with a
// `returnTo`, and `kind` only for a pet.
test.each([
  ['내 연락처에서 가져오기', undefined, CONTACTS, {}],
  ['내 연락처에서 가져오기', 'compose', CONTACTS, { from: 'compose' }],
  ['직접 입력하기', 'compose', PERSON, { from: 'compose' }],
  ['반려동물 추가하기', undefined, PERSON, { kind: 'pet' }],
  ['반려동물 추가하기', 'compose', PERSON, { kind: 'pet', from: 'compose' }],
])('“%s”, returning to %s, opens one page however often it is pressed', async (name, returnTo, pathname, params) => {
  await open({}, returnTo)
  press(name)
  press(name)
  expect(jest.mocked(router.push).mock.calls).toEqual([[{ pathname, params }]])
  await wait(1000)
  // An array must match in length too, so two presses may report only one event.
  expect(sent('POST /analytics/event')).toMatchObject([{ body: { name: 'recipient_add_entry_tap', label: name } }])
  // The link is fetched for an invitation only, not whenever the sheet opens.
  expect(sent(LINK)).toEqual([])
})

test.each([
  ['with the switch on', true, undefined, true],
  ['with the switch off', false, undefined, false],
  ['from a letter', true, 'compose', false],
])('a new self is offered %s: %s, %s', async (_, selfReply, returnTo, isOffered) => {
  await open({ 'GET /app/features': { selfReply } }, returnTo)
  expect(screen.queryByText('새로운 나 추가하기') !== null).toBe(isOffered)
})

// The columns are how the share sheet ends, how many times the sharing is reported, and the toast.
// Only an answer of true is reported; a dismissal passes silently, and a rejection tells the user.
test.each([
  ['shared', async () => true, 1, undefined],
  ['dismissed', async () => false, 0, undefined],
  ['without a share sheet', () => Promise.reject(new Error('none')), 0, '공유 창을 열 수 없어요'],
])('an invitation that is %s', async (_, answer, reports, message) => {
  jest.mocked(shareText).mockImplementation(answer)
  await open()
  press(/초대하기/)
  await wait(1000)
  screen.getByText(link.text)
  press('초대하기')
  await wait(1000)
  expect(jest.mocked(shareText).mock.calls).toEqual([[link.text]])
  expect(sent(SHARED)).toHaveLength(reports)
  expect(getToast()?.message).toBe(message)
  await wait(2000)
  // One link serves the whole course, from the preview to the sharing.
  expect(sent(LINK)).toHaveLength(1)
})

test('an invitation that is closed unsent shares nothing', async () => {
  await open()
  press(/초대하기/)
  await wait(1000)
  // The event climbs from the text to the nearest ancestor that handles `onRequestClose`, which
  // closes the invitation without its button.
  fireEvent(screen.getByText(link.text), 'requestClose')
  await wait(2000)
  expect(screen.queryByText(link.text)).toBeNull()
  expect(shareText).not.toHaveBeenCalled()
})

test('without a link the user is told', async () => {
  await open({ [LINK]: refusal(503, 'busy') })
  press(/초대하기/)
  await wait(1000)
  expect(getToast()).toMatchObject({ message: '초대 링크를 만들 수 없어요', variant: 'error' })
  // The failure must not leave an invitation sheet without a text to share.
  expect(screen.queryByText('이렇게 초대할까요?')).toBeNull()
})

describe('a link that comes late', () => {
  const title = () => screen.queryByText('이렇게 초대할까요?')
  // Runs after the outer `beforeEach`, so the three seconds are already fake. One second has
  // passed when each test begins, and the link is still on its way.
  beforeEach(async () => {
    await open({ [LINK]: () => new Promise(resolve => setTimeout(resolve, 3000, link)) })
    press(/초대하기/)
    await wait(1000)
  })

  test('opens no sheet above this one when it is open again', async () => {
    // Reopened at one second; the wait of five then covers the arrival at three. The late link
    // must not put its sheet over the one in use.
    act(reopen)
    await wait(5000)
    expect(title()).toBeNull()
    screen.getByText('직접 입력하기')
  })

  test('waits until another sheet has gone', async () => {
    // Stands for some other sheet by means of the shared marks alone, without rendering one.
    act(markSheetOpen)
    await wait(5000)
    expect(title()).toBeNull()
    act(markSheetClosed)
    // No time needs to pass: the waiting invitation appears as soon as the other sheet is marked
    // closed.
    await wait()
    expect(title()).not.toBeNull()
  })
})
