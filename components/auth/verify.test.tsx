import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import Verify from '../../routes/(auth)/verify'
import { answerRequests, refusal } from '../../services/testing'
import { type PendingSignup, useAuthStore } from '../../stores/auth'
import { clearOtpSession, getOtpSession } from '../../stores/otpSession'
import { useSheetAlertStore } from '../../stores/sheetAlert'
import { useSignupTestStore } from '../../stores/signupTest'

jest.useFakeTimers()
jest.mock('../../device/tokenStore')
jest.mock('expo-router', () => ({
  router: { push: jest.fn(), dismissTo: jest.fn(), canGoBack: () => true },
  useLocalSearchParams: () => ({}),
}))

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await pass(0)
}
async function prove() {
  render(<Verify />)
  await pass(1000)
  fireEvent.changeText(screen.getByLabelText('휴대폰 번호'), '010-1234-5678')
  await press('인증번호 받기')
  await press('확인')
  await pass(1000)
}

beforeEach(() => {
  useAuthStore.getState().logout()
  clearOtpSession()
  useSignupTestStore.setState({ active: false })
  useSheetAlertStore.setState({ current: null, queue: [] })
})

test('a rehearsal proves the number by its own calls and leaves the session alone', async () => {
  useSignupTestStore.setState({ active: true })
  const sent = answerRequests({
    'POST /me/signup-test/code': { devCode: '123456' },
    'POST /me/signup-test/verify': {},
  })
  await prove()
  expect(sent).toHaveLength(2)
  expect(router.push).toHaveBeenCalledWith('/(auth)/profile')
  expect(useAuthStore.getState().token).toBeNull()
  expect(getOtpSession('phone', 180)).toBeNull()
})

const pendingSignup: PendingSignup = { signupTicket: 'ticket', provider: 'email', email: '', overseasAllowed: true }

test.each([
  ['a wrong code', refusal(400, 'wrong_code', { attemptsLeft: 0 }), '인증에 실패했어요. (0회 남음)', pendingSignup],
  ['an old ticket', refusal(400, 'invalid_ticket'), '인증 시간이 지났어요. 처음부터 다시 시작해 주세요.', null],
])('%s is told once the sheet has closed', async (_, answer, message, left) => {
  useAuthStore.setState({ pendingSignup })
  const sent = answerRequests({ 'POST /auth/phone/request': { devCode: '123456' }, 'POST /auth/phone/verify': answer })
  await prove()
  expect(sent[1]?.body).toEqual({ phone: '01012345678', code: '123456', signupTicket: 'ticket' })
  expect(useSheetAlertStore.getState().current).toMatchObject({ title: '알림', message })
  expect(useAuthStore.getState().pendingSignup).toEqual(left)
  expect(jest.mocked(router.dismissTo).mock.calls).toEqual(left ? [] : [['/(auth)/login']])
})
