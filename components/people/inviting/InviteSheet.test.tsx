/*
 * Runs the invitation sheet against faked server answers and the real pending-invite store, with
 * fake timers throughout. A test sets the answers first, then lets open put a code into the store
 * and render the sheet, and then checks the texts, the toast and what the store still holds.
 * Setting a code again stands for opening its link again, which starts another lookup.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { tokenStore } from '@/device/storage/tokenStore'
import { answerRequests, refusal } from '@/services/testing'
import { getToast, markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { usePendingInviteStore } from '@/stores/people/pendingInvite'
import { InviteSheet } from './InviteSheet'

jest.mock('@/device/storage/tokenStore')

const [A, B] = ['aaaaaaaaaa', 'bbbbbbbbbb']
const LOOK_UP = `GET /invites/${A}`
const ACCEPT = `POST /invites/${A}/accept`
const ready = (name: string) => ({ status: 'ready', inviter: { name, avatarUrl: null } })
const RECIPIENT = { id: 'p', gallery: [] }

/**
 * This is the getter itself, so each invite() reads the store as it is at that moment.
 */
const invite = usePendingInviteStore.getState
/**
 * Even with 0 ms, the async advance lets waiting promises settle, and act applies the state
 * updates that follow.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await wait()
}

let cache: QueryClient
/**
 * The code is in the store before the first render, as when a link has started the app.
 */
async function open(code = A) {
  invite().setCode(code)
  render(
    <QueryClientProvider client={cache}>
      <InviteSheet />
    </QueryClientProvider>,
  )
  await wait()
}

beforeEach(() => {
  jest.useFakeTimers()
  // With an infinite gcTime, finished mutations leave no clean-up timer behind.
  cache = new QueryClient({ defaultOptions: { mutations: { gcTime: Infinity } } })
})
afterEach(async () => {
  // The invitation is dropped while the clock is still fake, and ten seconds then pass so that
  // timers of this test run out before the next one.
  act(() => invite().clear())
  await wait(10_000)
  jest.useRealTimers()
})

// The particles follow the last sound: “민수” gets “님”, which ends in a consonant and takes 이 and 을,
// while “민수씨” stays without it, ends in a vowel and takes 가 and 를. An empty name is replaced by
// “지인”.
test.each([
  ['민수', '민수님이', '민수님의', '민수님을'],
  ['민수씨', '민수씨가', '민수씨의', '민수씨를'],
  ['', '지인님이', '지인님의', '지인님을'],
])('an invitation of “%s” is accepted', async (name, subject, owner, object) => {
  answerRequests({ [LOOK_UP]: ready(name), [ACCEPT]: { status: 'added', recipient: RECIPIENT } })
  const invalidated = jest.spyOn(cache, 'invalidateQueries')
  await open()
  expect(invite().phase).toBe('showing')
  screen.getByText(`${subject}\n편지를 주고받자고 해요`)
  // A pattern is used because this sentence is only a part of the text element, and a plain string
  // would have to match the whole.
  screen.getByText(new RegExp(`${owner} 연락처도 내 인연에`))
  await press('인연으로 추가')
  expect(getToast()?.message).toBe(`${object} 인연으로 추가했어요`)
  expect(invalidated).toHaveBeenCalledWith({ queryKey: ['recipients'] })
  expect(invite()).toMatchObject({ code: null, phase: 'idle' })
  // The stored code must go as well as the one in memory.
  expect(await tokenStore.get('pending_invite_code')).toBeNull()
})

test.each([
  ['already', '이미 인연으로 연결돼 있어요'],
  ['not_for_you', '이 초대는 다른 번호로 보낸 초대예요'],
  ['gone', '더 이상 열 수 없는 초대예요'],
])('an invitation that is “%s” ends with a toast', async (status, message) => {
  answerRequests({ [LOOK_UP]: { status } })
  await open()
  expect(getToast()?.message).toBe(message)
  expect(invite().code).toBeNull()
  expect(screen.queryByText('인연으로 추가')).toBeNull()
})

test('one that comes while another sheet is open waits for it', async () => {
  answerRequests({ [LOOK_UP]: ready('민수') })
  // Opened before the invitation arrives, so the sheet is ready but has to wait until
  // markSheetClosed.
  markSheetOpen()
  await open()
  expect(screen.queryByText('인연으로 추가')).toBeNull()
  act(markSheetClosed)
  await wait()
  screen.getByText('인연으로 추가')
})

test('one that could not be looked up is looked up when its link is opened again', async () => {
  answerRequests({ [LOOK_UP]: refusal(503, 'busy') })
  await open()
  // A failed lookup keeps the code, which makes another try possible.
  expect(invite()).toMatchObject({ code: A, phase: 'idle' })
  // New answers come with a new list of requests, so the length of 1 below counts just the second
  // lookup.
  const requests = answerRequests({ [LOOK_UP]: ready('민수') })
  act(() => invite().setCode(A))
  await wait()
  expect(requests).toHaveLength(1)
  expect(invite().phase).toBe('showing')

  // Opened once more without a network, it stays as it is.
  answerRequests({ [LOOK_UP]: refusal(503, 'busy') })
  act(() => invite().setCode(A))
  await wait()
  expect(invite().phase).toBe('showing')
  screen.getByText('인연으로 추가')
})

test('one that has been accepted asks no more when its link is opened again', async () => {
  answerRequests({ [LOOK_UP]: ready('민수'), [ACCEPT]: { status: 'added', recipient: RECIPIENT } })
  await open()
  await press('인연으로 추가')
  // Gives the sheet time to finish closing, at which point it forgets the invitation it has shown.
  await wait(1000)
  // The answer takes 1000 ms. After 500 ms it is still on its way and the old question must not be
  // back; after 1500 ms the toast must be there.
  answerRequests({ [LOOK_UP]: () => new Promise(resolve => setTimeout(resolve, 1000, { status: 'already' })) })
  act(() => invite().setCode(A))
  await wait(500)
  expect(screen.queryByText('인연으로 추가')).toBeNull()
  await wait(1000)
  expect(getToast()?.message).toBe('이미 인연으로 연결돼 있어요')
})

test('a newer invitation survives the answers to the one before', async () => {
  // Holds the resolver of the latest delayed request, whether lookup or accept, so the test
  // decides when that answer arrives.
  let answerA = (_: unknown) => {}
  const later = () =>
    new Promise(resolve => {
      answerA = resolve
    })
  answerRequests({ [LOOK_UP]: later, [`GET /invites/${B}`]: ready('지영'), [ACCEPT]: later })
  await open()
  act(() => invite().setCode(B))
  await wait()
  // The lookup of the first code ends after the second has taken its place; its “gone” must not
  // clear the second.
  answerA({ status: 'gone' })
  await wait()
  expect(invite()).toMatchObject({ code: B, phase: 'showing' })

  act(() => invite().setCode(A))
  await wait()
  answerA(ready('민수'))
  await wait(1000)
  await press('인연으로 추가')
  // Now the accept of the first code is under way when the second arrives. Its success may clear
  // the store only if the first code is still there.
  act(() => invite().setCode(B))
  await wait()
  answerA({ status: 'added', recipient: RECIPIENT })
  await wait(1000)
  expect(invite()).toMatchObject({ code: B, phase: 'showing' })
  screen.getByText('지영님이\n편지를 주고받자고 해요')
})

// The last column is the code left in the store: null after a final refusal, and the same code
// when another try may work.
test.each([
  ['refused for this number', refusal(403, 'not_for_you'), '이 초대는 다른 번호로 보낸 초대예요', null],
  ['gone', refusal(404, 'not_found'), '더 이상 열 수 없는 초대예요', null],
  ['without an answer', refusal(503, 'busy'), '추가하지 못했어요\n잠시 뒤에 다시 해 주세요', A],
])('an accept that is %s', async (_, answer, message, code) => {
  answerRequests({ [LOOK_UP]: ready('민수'), [ACCEPT]: answer })
  await open()
  await press('인연으로 추가')
  expect(getToast()?.message).toBe(message)
  expect(invite().code).toBe(code)
})

test('“later” drops the invitation', async () => {
  answerRequests({ [LOOK_UP]: ready('민수') })
  await open()
  await press('나중에')
  expect(invite().code).toBeNull()
  await wait(1000)
  expect(screen.queryByText('인연으로 추가')).toBeNull()
})
