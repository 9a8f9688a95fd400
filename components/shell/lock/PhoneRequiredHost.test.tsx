/*
 * Opens the phone number prompt through its store as a caller does, goes through it by typing and
 * pressing, and checks what is sent, what the waiting caller hears and which alerts follow. A
 * caller's promise settles with true or false when the prompt is over, so an empty caller object
 * means it is still waiting. Server answers come from a table by request, and the clock is moved
 * by hand, so nothing timed happens until a test lets it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppModal } from '@/components/kit/sheets/AppModal'
import type { User } from '@/domain/records/account/user'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'
import { PhoneRequiredHost } from './PhoneRequiredHost'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const PHONE = '01012345678'
const ME = { id: 'me', name: '미나' } as User
const LINK = { request: 'POST /me/phone/request', verify: 'POST /me/phone/verify' }

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const button = (name: string | RegExp) => screen.getByRole('button', { name })
const press = async (name: string) => {
  fireEvent.press(button(name))
  // Moves no time on, but lets promise callbacks run, so the answer to the press has arrived when
  // this returns.
  await pass(0)
}
const typePhone = (text: string) => fireEvent.changeText(screen.getByLabelText('휴대폰 번호'), text)
const close = () => screen.UNSAFE_getByType(AppModal).props.onRequestClose()

type Question = Parameters<ReturnType<typeof usePhoneRequiredStore.getState>['ask']>
/** Opens the prompt as a caller does; `done` is undefined while the caller waits. */
async function ask(...question: Question) {
  // An object rather than a value, so that a test sees `done` change long after this function has
  // returned.
  const caller: { done?: boolean } = {}
  await act(async () => {
    usePhoneRequiredStore
      .getState()
      .ask(...question)
      .then(done => {
        caller.done = done
      })
    await jest.advanceTimersByTimeAsync(500)
  })
  return caller
}
/**
 * Nobody types a code here: the answer to the request carries devCode, and that is what gets sent.
 * The hyphens are dropped on the way, so 010-1234-5678 goes out as 01012345678.
 */
const proveNumber = async () => {
  typePhone('010-1234-5678')
  await press('인증번호 받기')
  await press('확인')
}

beforeEach(() => {
  useAuthStore.setState({ token: 'token', user: ME, onboarded: true })
  // Alerts outlive a test in their store, and one left over would pass for the alert of the next.
  useSheetAlertStore.setState({ current: null, queue: [] })
  render(<PhoneRequiredHost />)
})

const CHANGE = { request: 'POST /me/phone/change/request', verify: 'POST /me/phone/change/verify' }
const TEST = { request: 'POST /me/signup-test/code', verify: 'POST /me/signup-test/verify' }
const linked = (flags = {}) => ({ user: { ...ME, phone: PHONE }, ...flags })

// The columns are the title, the question, the two requests, the answer to the code, what the
// caller hears and the number the user has afterwards. A switch into another account counts as not
// done. In the rehearsal the answer carries a number too, but the user must not get it.
test.each<[string, Question, typeof LINK, object, boolean, string | undefined]>([
  ['a number is linked', ['sms_delivery'], LINK, linked(), true, PHONE],
  ['two accounts become one', ['guardian'], LINK, linked({ merged: true }), true, PHONE],
  ['the number leads into another account', ['link'], LINK, linked({ switched: true }), false, PHONE],
  ['the number is changed', ['change', { stepupToken: 'proof' }], CHANGE, linked(), true, PHONE],
  ['a rehearsal changes nothing', ['guardian', { test: true }], TEST, linked(), true, undefined],
])('%s', async (_, question, { request, verify }, answer, done, phone) => {
  const sent = answerRequests({ [request]: { devCode: '123456' }, [verify]: answer })
  const caller = await ask(...question)
  await proveNumber()
  // The first 확인 sent the code, yet the caller still waits. The second one sends nothing, as the
  // two requests below show, and ends the prompt.
  expect(caller).toEqual({})
  await press('확인')
  await pass(800)
  expect(caller).toEqual({ done })
  expect(sent.map(({ call, body }) => [call, body])).toEqual([
    [request, { phone: PHONE }],
    [verify, { phone: PHONE, code: '123456' }],
  ])
  expect(useAuthStore.getState().user?.phone).toBe(phone)
  // The alert is looked for after the prompt has had time to go. Among these cases it belongs to
  // the switched account, the one that ends with false.
  await pass(400)
  expect(useSheetAlertStore.getState().current !== null).toBe(!done)
})

// The advice needs both: an account whose phone is optional and a letter to be sent by text. Each
// of the other rows lacks one of them.
test.each<[string, Partial<User>, Question[0], boolean]>([
  ['a letter by text', { phoneOptional: true }, 'sms_delivery', true],
  ['a guardian', { phoneOptional: true }, 'guardian', false],
  ['a letter by text, in Korea', {}, 'sms_delivery', false],
])('who lives abroad reads at once how to do without a number: %s', async (_, user, reason, isTold) => {
  useAuthStore.setState({ user: { ...ME, ...user } })
  await ask(reason)
  expect(screen.queryAllByText(/받는 분의 이메일을 적어 주세요/)).toHaveLength(isTold ? 1 : 0)
})

test('whoever asked hears it when the user closes the prompt, and the next one starts empty', async () => {
  answerRequests({ [LINK.request]: { devCode: '123456' } })
  // The second question comes while the prompt is already open. Both callers share it, and one
  // closing answers both.
  const callers = [await ask('guardian'), await ask('link')]
  typePhone(PHONE)
  await press('인증번호 받기')
  act(close)
  await pass(800)
  expect(callers).toEqual([{ done: false }, { done: false }])

  // Neither the number, the code field nor the waiting time of the closed prompt may show up in a
  // new one.
  await ask()
  expect(screen.getByLabelText('휴대폰 번호').props.value).toBe('')
  expect(screen.queryByLabelText('인증번호')).toBeNull()
  expect(button('인증번호 받기')).toBeEnabled()
})

test('an answer that comes after the prompt was closed belongs to no later one', async () => {
  let answer = (_: object) => {}
  const late = new Promise<object>(resolve => {
    answer = resolve
  })
  // An answer given as a function may return a promise, which holds the verification open beyond
  // the closing of its prompt.
  answerRequests({ [LINK.request]: { devCode: '123456' }, [LINK.verify]: () => late })
  const first = await ask()
  await proveNumber()
  act(close)
  await pass(800)
  expect(first).toEqual({ done: false })

  const second = await ask()
  // This answers the first prompt while the second is open. The switch of accounts is a fact by
  // now, so the user is told at once; the second caller hears false after its own prompt is
  // closed, and no further alert has queued up.
  answer(linked({ switched: true }))
  await pass(0)
  expect(useSheetAlertStore.getState().current).not.toBeNull()
  act(close)
  await pass(1200)
  expect(second).toEqual({ done: false })
  expect(useSheetAlertStore.getState().queue).toEqual([])
})

// In both cases the prompt goes without being closed by the user, and the promise must still
// settle, or the caller would hang.
test.each([
  ['the app is taken off the screen', () => screen.unmount()],
  ['the user signs out', () => act(() => useAuthStore.getState().logout())],
])('nobody is left waiting when %s', async (_, leave) => {
  const caller = await ask()
  leave()
  await pass(800)
  expect(caller).toEqual({ done: false })
})

test('a number too short for a code sends nothing', async () => {
  const sent = answerRequests({})
  await ask()
  // Nine digits, one fewer than the shortest number accepted.
  typePhone('010123456')
  await press('인증번호 받기')
  expect(getToast()).toMatchObject({ message: '핸드폰번호 10~11자리를 입력해주세요', variant: 'error' })
  expect(sent).toEqual([])
})

test('another code can be had after 30 seconds, also when the phone slept meanwhile', async () => {
  // Each request takes the next answer: two codes are sent, and the third request is refused.
  const answers = [{}, {}, refusal(429, 'cooldown', { retryAfter: 20 })]
  answerRequests({ [LINK.request]: () => answers.shift() })
  await ask()
  typePhone(PHONE)
  await press('인증번호 받기')
  fireEvent.changeText(screen.getByLabelText('인증번호'), '1234')
  expect(button('다시 받기 (30)')).toBeDisabled()
  await pass(1000)
  expect(button('다시 받기 (29)')).toBeDisabled()
  // Moves the clock without firing timers, as sleep does. 1 + 27 + 1 seconds leave 1 of 30,
  // although few ticks have run, so the countdown has to go by the time and not by counting ticks.
  jest.setSystemTime(Date.now() + 27_000)
  await pass(1000)
  expect(button('다시 받기 (1)')).toBeDisabled()
  await pass(1000)
  await press('다시 받기')
  // A code typed for the earlier message is cleared when another one is sent.
  expect(screen.getByLabelText('인증번호').props.value).toBe('')

  // The button is free again by its own countdown, but the server still refuses, and its 20
  // seconds are what the user reads.
  await pass(30_000)
  await press('다시 받기')
  expect(getToast()?.message).toBe('20초 후 다시 시도해 주세요.')
})

test('a wrong code keeps the prompt open', async () => {
  // Zero attempts left still has to be told; a check for truthiness would drop the number from the
  // message.
  const wrong = refusal(400, 'wrong_code', { message: '틀렸어요', attemptsLeft: 0 })
  answerRequests({ [LINK.request]: { devCode: '123456' }, [LINK.verify]: wrong })
  const caller = await ask()
  await proveNumber()
  await pass(800)
  expect(getToast()?.message).toBe('틀렸어요 (0회 남음)')
  expect(caller).toEqual({})
  expect(button('확인')).toBeEnabled()
})
