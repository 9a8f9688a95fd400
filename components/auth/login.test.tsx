/*
 * Presses the buttons of the login page and checks where each leads: to a route, to Google, or, in
 * a rehearsal, to an alert. The tests steer the page through its stores, which hold the rehearsal
 * flag and the method used last, and read the outcome from the mocked router and Google call. Each
 * test starts with a sign-up left over from someone else, which a real sign-in has to drop and a
 * rehearsal has to keep.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useGoogleSignIn } from '@/device/security/googleSignIn'
import Login from '@/routes/(auth)/login'
import { type PendingSignup, useAuthStore } from '@/stores/account/auth'
import { type LoginMethod, useLastLoginMethodStore } from '@/stores/account/lastLoginMethod'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
// Google has to be available as soon as the module loads, because waysIn builds its list at
// import.
jest.mock('@/device/security/googleSignIn', () => ({ googleSignInAvailable: true, useGoogleSignIn: jest.fn() }))
jest.mock('expo-router', () => ({ router: { navigate: jest.fn() } }))

const EXISTING = '이미 계정이 있어요 · 로그인'
const GOOGLE = 'Google로 시작하기'
const LEFT_OVER = { signupTicket: 'someone else' } as PendingSignup

/**
 * Never settles by default, so a test sees the call to Google without anything following from it.
 */
const signInAsync = jest.fn(() => new Promise<string | null>(() => {}))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  // An empty async act lets promises and state updates set off by the press settle before the
  // checks.
  await act(async () => {})
}

beforeEach(() => {
  jest.clearAllMocks()
  jest.mocked(useGoogleSignIn).mockReturnValue({ ready: true, signInAsync })
  useAuthStore.setState({ pendingSignup: LEFT_OVER })
  useSheetAlertStore.setState({ current: null, queue: [] })
})

// The button for an existing account follows the method used last. With none remembered it falls
// back to the phone, and after Google it opens no page but asks Google at once.
test.each<[LoginMethod | null, string, string | null]>([
  [null, '휴대폰 번호로 시작하기', '/(auth)/verify'],
  [null, '이메일로 시작하기', '/(auth)/email'],
  [null, EXISTING, '/(auth)/verify?mode=login'],
  ['phone', EXISTING, '/(auth)/verify?mode=login'],
  ['email', EXISTING, '/(auth)/email'],
  ['google', EXISTING, null],
  [null, GOOGLE, null],
])('after %s, "%s" leads to %s', async (method, name, path) => {
  useSignupTestStore.setState({ active: false })
  useLastLoginMethodStore.setState({ method })
  render(<Login />)
  await press(name)
  expect(jest.mocked(router.navigate).mock.calls).toEqual(path ? [[path]] : [])
  expect(signInAsync).toHaveBeenCalledTimes(path ? 0 : 1)
  expect(useAuthStore.getState().pendingSignup).toBeNull()
})

test('Google is asked once at a time, and again after the user gave up', async () => {
  useSignupTestStore.setState({ active: false })
  useLastLoginMethodStore.setState({ method: 'google' })
  let giveUp = () => {}
  // Keeps the answer open until giveUp resolves it with null, the result without a token.
  signInAsync.mockReturnValue(
    new Promise(resolve => {
      giveUp = () => resolve(null)
    }),
  )
  render(<Login />)
  await press(GOOGLE)
  // The busy chip has changed its label, so it has to be found under the new one.
  await press('연결하는 중…')
  await press(EXISTING)
  expect(signInAsync).toHaveBeenCalledTimes(1)
  await act(async () => giveUp())
  await press(GOOGLE)
  expect(signInAsync).toHaveBeenCalledTimes(2)
})

test.each([
  ['휴대폰 번호로 시작하기', '/(auth)/verify'],
  ['이메일로 시작하기', null],
  [GOOGLE, null],
  [EXISTING, '/(auth)/verify?mode=login'],
])('in a rehearsal "%s" leads to %s and changes nothing', async (name, path) => {
  useSignupTestStore.setState({ active: true })
  useLastLoginMethodStore.setState({ method: 'google' })
  render(<Login />)
  await press(name)
  expect(jest.mocked(router.navigate).mock.calls).toEqual(path ? [[path]] : [])
  // Ways that a rehearsal doesn't offer raise an alert instead of opening a page.
  expect(useSheetAlertStore.getState().current?.title).toBe(path ? undefined : '회원가입 테스트')
  expect(signInAsync).not.toHaveBeenCalled()
  expect(useAuthStore.getState().pendingSignup).toBe(LEFT_OVER)
})
