/*
 * Runs the verify page against canned server answers and checks the calls it sends, the alerts it
 * raises and the routes it takes. askForCode types a number and requests a code, prove goes on to
 * confirm it, and answerAlert presses a button of the alert on show. The session, the code request
 * and the alerts live in stores outside the page, so they outlast a render and are reset before
 * each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { hearServerTime } from '@/device/system/clock'
import Verify from '@/routes/(auth)/verify'
import { answerRequests, refusal } from '@/services/testing'
import { type PendingSignup, useAuthStore } from '@/stores/account/auth'
import { clearOtpSession, getOtpSession } from '@/stores/account/otpSession'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'

/**
 * Jest lets a hoisted mock factory refer to outer variables only if their names begin with mock.
 * Both are read at call time, so a test can set them before it renders.
 */
let mockMode: string | undefined
let mockTimeZone = 'Asia/Seoul'

// Fake timers move Date.now() along with the timers, so countdowns that go by the clock advance
// with pass.
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/timeZone', () => ({ timeZoneName: () => mockTimeZone }))
jest.mock('expo-router', () => ({
  router: {
    navigate: jest.fn(),
    replace: jest.fn(),
    dismissTo: jest.fn(),
    canGoBack: () => true,
    canDismiss: () => false,
  },
  useLocalSearchParams: () => ({ mode: mockMode }),
}))

/**
 * The async form also lets promises settle between timers, so even pass(0) carries a canned answer
 * through to the page.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await pass(0)
}
async function askForCode() {
  const page = render(<Verify />)
  await pass(1000)
  // Typed with country code and separators on purpose; the request body is later expected to hold
  // 01012345678.
  fireEvent.changeText(screen.getByPlaceholderText('01012345678'), '+82 10-1234-5678')
  await press('인증번호 받기')
  return page
}
async function prove() {
  await askForCode()
  // No code is typed, because the devCode in the answer has already filled the field.
  await press('확인')
  await pass(1000)
}
async function answerAlert(text: string) {
  // The alert is read before shift takes it away, so its button can still be pressed afterwards,
  // and an alert which that press raises stays in place.
  const { current, shift } = useSheetAlertStore.getState()
  shift()
  await act(async () => current?.buttons.find(button => button.text === text)?.onPress?.())
}

const REQUEST = 'POST /auth/phone/request'
const VERIFY = 'POST /auth/phone/verify'
const CLAIM = 'POST /auth/phone/claim'
const OVERSEAS = 'POST /auth/signup/overseas'
/**
 * Being new sends this account to the profile page, whatever its user record says.
 */
const newAccount = { token: 'a.b.c', refreshToken: 'refresh', isNew: true, user: { id: 'new', name: '새 사용자' } }

beforeEach(() => {
  // Clears recorded calls but keeps the mocks' implementations, such as canGoBack.
  jest.clearAllMocks()
  mockMode = undefined
  useAuthStore.getState().logout()
  clearOtpSession()
  useSignupTestStore.setState({ active: false })
  useSheetAlertStore.setState({ current: null, queue: [] })
})

test('a clock that is set back holds up no code that hasn’t been asked for', async () => {
  // The clock first runs a minute ahead and is set back after half a second, before the first tick
  // of a countdown. Its end then seems about 59 seconds away, but useCountdown keeps the smaller
  // of the old and new count, so it stays at 0.
  const hear = (moment: number) => hearServerTime(new Date(moment).toUTCString())
  hear(Date.now() + 60_000)
  render(<Verify />)
  await pass(500)
  hear(Date.now())
  await pass(2000)
  expect(screen.getByRole('button', { name: '인증번호 받기' })).toBeEnabled()
})

test('a rehearsal proves the number by its own calls and leaves the session alone', async () => {
  useSignupTestStore.setState({ active: true })
  const sent = answerRequests({
    'POST /me/signup-test/code': { devCode: '123456' },
    'POST /me/signup-test/verify': {},
  })
  await prove()
  // Exactly two calls means that none of the ordinary sign-in calls went out beside the
  // rehearsal's own.
  expect(sent).toHaveLength(2)
  expect(router.navigate).toHaveBeenCalledWith('/(auth)/profile')
  expect(useAuthStore.getState().token).toBeNull()
  expect(getOtpSession('phone', 180)).toBeNull()
})

const pendingSignup: PendingSignup = { signupTicket: 'ticket', provider: 'email', email: '', overseasAllowed: true }

// A wrong code keeps the pending sign-up, so the user can try again, and 0 attempts left must
// still be printed. An expired ticket can't be used again, so the sign-up is dropped and the user
// returns to the login page.
test.each([
  ['a wrong code', refusal(400, 'wrong_code', { attemptsLeft: 0 }), '인증에 실패했어요. (0회 남음)', pendingSignup],
  ['an old ticket', refusal(400, 'invalid_ticket'), '인증 시간이 지났어요. 처음부터 다시 시작해 주세요.', null],
])('%s is told once the sheet has closed', async (_, answer, message, left) => {
  useAuthStore.setState({ pendingSignup })
  const sent = answerRequests({ [REQUEST]: { devCode: '123456' }, [VERIFY]: answer })
  await prove()
  expect(sent[1]?.body).toEqual({ phone: '01012345678', code: '123456', signupTicket: 'ticket' })
  expect(useSheetAlertStore.getState().current).toMatchObject({ title: '알림', message })
  expect(useAuthStore.getState().pendingSignup).toEqual(left)
  expect(jest.mocked(router.dismissTo).mock.calls).toEqual(left ? [] : [['/(auth)/login']])
})

test('who wants to log in with an unknown number is told before it makes an account', async () => {
  mockMode = 'login'
  const sent = answerRequests({ [REQUEST]: { devCode: '123456', exists: false }, [VERIFY]: newAccount })
  await prove()
  // Only the request has gone out so far. The code is handed in after the alert is confirmed,
  // since that call would create the account.
  expect(sent.map(({ call }) => call)).toEqual([REQUEST])
  await answerAlert('확인')
  expect(router.replace).toHaveBeenCalledWith('/(auth)/profile')
})

test.each([
  ['새로 받은 번호예요', true],
  ['제 계정이에요', false],
])(
  'the number of somebody who was taken for dead leads on only once its holder has said: %s',
  async (answer, isNewHolder) => {
    const sent = answerRequests({
      [REQUEST]: { devCode: '123456' },
      [VERIFY]: { numberTicket: 't' },
      [CLAIM]: newAccount,
    })
    await prove()
    expect(useAuthStore.getState().token).toBeNull()
    await answerAlert(answer)
    expect(sent.at(-1)).toMatchObject({ call: CLAIM, body: { numberTicket: 't', isNewHolder } })
    expect(router.replace).toHaveBeenCalledWith('/(auth)/profile')
  },
)

test.each([
  ['Asia/Seoul', '해외에 살아요'],
  ['Europe/Berlin', null],
])('signing up without a Korean number, in %s, asked first: %s', async (timeZone, answer) => {
  // Set by each row, because beforeEach doesn't reset the time zone.
  mockTimeZone = timeZone
  useAuthStore.setState({ pendingSignup })
  const sent = answerRequests({ [OVERSEAS]: newAccount })
  render(<Verify />)
  await press('한국 번호가 없어요 (해외 거주)')
  // In the Korean time zone nothing is sent until the alert is answered; elsewhere the press
  // itself sends the call.
  expect(sent).toHaveLength(answer ? 0 : 1)
  if (answer) await answerAlert(answer)
  expect(sent.map(({ call, body }) => [call, body])).toEqual([
    [OVERSEAS, { signupTicket: 'ticket', timezone: timeZone }],
  ])
  expect(router.replace).toHaveBeenCalledWith('/(auth)/profile')
})

test('a request is picked up again where the user left it', async () => {
  const sent = answerRequests({ [REQUEST]: { devCode: '123456' }, [VERIFY]: newAccount })
  const { unmount } = await askForCode()
  unmount()
  // 19 seconds away and 1 on the new page make 20 since the request: a wait of 30 seconds shows
  // 10, and a validity of 180 shows 2:40.
  await pass(19_000)
  render(<Verify />)
  await pass(1000)
  screen.getByRole('button', { name: '다시 받기 (10)' })
  screen.getByText('2:40')
  await press('확인')
  // A single request in the list shows that the second page took up the first one's code.
  expect(sent.map(({ call }) => call)).toEqual([REQUEST, VERIFY])
})
