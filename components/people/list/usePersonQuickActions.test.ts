/*
 * Runs the quick actions against answered requests and looks at what the user gets to see: the
 * question in the sheet store and the toast. `open` renders the hook with its answers, an action
 * is called, `agree` presses the button that confirms, and `wait` moves the fake clock on to the
 * toast. The stores are shared by all tests, so they are brought to rest after each.
 */
import { act } from '@testing-library/react-native'
import type { Recipient } from '@/domain/records/people/recipient'
import { answerRequests, refusal, renderQueryHook } from '@/services/testing'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'
import { usePersonQuickActions } from './usePersonQuickActions'

jest.mock('@/device/storage/tokenStore')

/**
 * The default phone is that of the blocked entry in `open`, so cases about blocking anew pass
 * another number.
 */
const person = (fields: Partial<Recipient>) =>
  ({ id: '1', name: '민수', relation: '친구', phone: '01011112222', ...fields }) as Recipient

/**
 * Even with 0 ms this lets pending promises go on, inside `act` so that the hook renders again.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
const question = () => useSheetAlertStore.getState().current
/** Presses the button that does what was asked about. */
const agree = async () => {
  // The confirming button stands last, also where one for viewing the letters comes between it and
  // cancel.
  question()?.buttons.at(-1)?.onPress?.()
  // No sheet is rendered here that would take the question away, so it is shifted out by hand.
  useSheetAlertStore.getState().shift()
  await wait()
}

async function open(answers: Record<string, unknown> = {}) {
  const requests = answerRequests({
    'GET /blocks': { blocks: [{ id: 'b', phone: '01011112222', name: '' }] },
    ...answers,
  })
  const { result } = renderQueryHook(usePersonQuickActions)
  await wait()
  // Read after the wait: the first render has no blocks yet, and a blocked number would not be
  // recognized.
  return { requests, actions: result.current }
}

beforeEach(() => jest.useFakeTimers())
afterEach(async () => {
  // Lets toasts that are still due run out on the fake clock before the real one returns.
  await wait(10_000)
  useSheetAlertStore.setState(useSheetAlertStore.getInitialState())
  jest.useRealTimers()
})

const PIN = 'PATCH /recipients/1/pin'
/**
 * Answers after 500 ms, when the 220 ms for the toast of success are over.
 */
const later = (answer: unknown) => () => new Promise(resolve => setTimeout(resolve, 500, answer))

// A quick refusal cancels the success toast; a late one finds it already shown and has to replace
// it.
test.each([
  ['pinned', {}, {}, '맨 위에 고정했어요'],
  ['unpinned', { pinnedAt: '2026-01-01' }, {}, '고정을 풀었어요'],
  ['refused at once', {}, refusal(503, 'busy'), '고정을 바꾸지 못했어요\n잠시 후 다시 시도해 주세요'],
  ['refused late', {}, later(refusal(503, 'busy')), '고정을 바꾸지 못했어요\n잠시 후 다시 시도해 주세요'],
])('the last word on a pin: %s', async (_, fields, answer, message) => {
  const { actions } = await open({ [PIN]: answer })
  actions.togglePin(person(fields))
  await wait(600)
  expect(getToast()?.message).toBe(message)
})

test('two quick pins each tell how they went', async () => {
  // The first pin is refused and the second works. Each has its own timer, so the refusal at once
  // must not cancel the success that is told at 220 ms.
  const answers = [refusal(503, 'busy'), {}]
  const { actions, requests } = await open({ [PIN]: () => answers.shift() })
  actions.togglePin(person({}))
  actions.togglePin(person({ pinnedAt: '2026-01-01' }))
  await wait(100)
  expect(getToast()?.variant).toBe('error')
  await wait(200)
  expect(getToast()?.message).toBe('고정을 풀었어요')
  expect(requests.filter(({ call }) => call === PIN).map(({ body }) => body)).toEqual([
    { pinned: true },
    { pinned: false },
  ])
})

// A name that already ends in a title gets no second 님. The particle follows the last sound: 이 and
// 을 after a consonant, 가 and 를 after a vowel.
test.each([
  ['민수', '민수님이', '민수님을'],
  ['민수씨', '민수씨가', '민수씨를'],
  ['선생님', '선생님이', '선생님을'],
])('%s is asked about as %s and %s', async (name, subject, object) => {
  const { actions } = await open()
  actions.toggleBlock(person({ name, phone: '01099998888' }))
  expect(question()?.message).toBe(`${subject} 보내는 편지를 더 이상 받지 않을까요?`)
  useSheetAlertStore.getState().shift()
  actions.askDelete(person({ name }))
  expect(question()?.message).toBe(`${object} 목록에서 지울까요?`)
})

// Pets get no 님. 별 ends in a consonant and takes 이 first, which makes it 별이를.
test.each([
  ['초코', '초코를'],
  ['별', '별이를'],
  ['Max', 'Max를'],
])('the pet %s is asked about as %s', async (name, object) => {
  const { actions } = await open()
  actions.askDelete(person({ name, relation: '강아지' }))
  expect(question()?.message).toBe(`${object} 목록에서 지울까요?`)
})

const block = (phone: string) => (actions: ReturnType<typeof usePersonQuickActions>) =>
  actions.toggleBlock(person({ phone }))
const remove = (actions: ReturnType<typeof usePersonQuickActions>) => actions.askDelete(person({}))

test.each([
  ['blocking', block('01099998888'), 'POST /blocks', '차단했어요', '차단하지 못했어요'],
  ['the same number with hyphens', block('010-1111-2222'), 'POST /blocks', '차단했어요', '차단하지 못했어요'],
  ['unblocking', block('01011112222'), 'DELETE /blocks/b', '차단을 해제했어요', '해제하지 못했어요'],
  ['deleting', remove, 'DELETE /recipients/1', '인연에서 삭제했어요', '삭제하지 못했어요'],
])('%s asks first and tells the outcome', async (_, ask, call, done, failed) => {
  // Each action is tried twice, once with success and once refused.
  for (const [answer, message] of [
    [{ block: {} }, done],
    [refusal(503, 'busy'), `${failed}\n잠시 후 다시 시도해 주세요`],
  ]) {
    const { actions, requests } = await open({ [call]: answer })
    ask(actions)
    expect(requests.map(request => request.call)).not.toContain(call)
    await agree()
    // The outcome is told 400 ms after the answer, not at once.
    await wait(400)
    expect(requests.map(request => request.call)).toContain(call)
    expect(getToast()?.message).toBe(message)
    await wait(10_000)
  }
})

// The parameter `act` hides the imported one in this test; `wait` lies outside and still uses the
// import.
test.each([
  ['blocking', 'toggleBlock', 'POST /blocks'],
  ['hiding', 'togglePrivate', 'PATCH /recipients/1/private'],
  ['deleting', 'askDelete', 'DELETE /recipients/1'],
] as const)('%s somebody for whom a letter waits says that it still goes, and where it lies', async (_, act, call) => {
  const someone = person({ phone: '01099998888' })
  const letter = { id: 'a', title: '기념일', status: 'scheduled', scheduledAt: '2027-02-14T00:00:00Z' }
  const messages = [{ ...letter, attachments: [], recipients: [someone] }]
  const { actions, requests } = await open({ 'GET /messages': { messages }, [call]: { block: {} } })
  actions[act](someone)
  await wait()
  expect(question()?.message).toContain("기다리는 '기념일' 편지는 정한 때에 그대로 전해져요")
  expect(question()?.buttons[1]?.text).toBe('보낼 편지 보기')
  // Nothing may be sent while the question is open.
  expect(requests.map(request => request.call)).not.toContain(call)
  await agree()
  expect(requests.map(request => request.call)).toContain(call)
})

test('someone without a phone can not be blocked', async () => {
  const { actions } = await open()
  actions.toggleBlock(person({ phone: null }))
  expect(question()).toBeNull()
})
