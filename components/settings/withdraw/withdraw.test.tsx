/*
 * Runs the withdrawal screen against canned server answers and checks what was sent, what the user
 * is told and whether the session ended. Most tests go through confirmBoth, which opens the page
 * and ticks both sentences, and then press the button. The stores outlive a single test, so the
 * helper sets the token and resets the alert each time.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { startAt } from '@/components/kit/screens/startAt'
import { openPage, press, settle } from '@/components/legacy/room/testing'
import { documents } from '@/device/storage/documents'
import { tokenStore } from '@/device/storage/tokenStore'
import type { User } from '@/domain/records/account/user'
import { encodeAutosave } from '@/formats/composeAutosave'
import WithdrawScreen from '@/routes/settings/withdraw'
import { authService } from '@/services/account/auth'
import { noAnswer, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
// Jest lifts these calls above the imports, so the screen under test gets the mocks as well.
jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/startAt')

/**
 * The keys left out, such as drafts, received and isReleased, are undefined and count as none or
 * no. Tests spread over this object to add them.
 */
const SUMMARY = { messages: 3, scheduled: 1, veluMl: 1200, guardians: 2, graceDays: 30 }
const button = () => screen.getByRole('button', { name: '탈퇴하기' })
const alertTitle = () => useSheetAlertStore.getState().current?.title

/**
 * The answer may be a plain value or a mock function that changes from call to call. The others
 * are spread last, so they can also replace a default answer.
 */
async function confirmBoth(answer: unknown, summary: object = SUMMARY, others: Record<string, unknown> = {}) {
  useAuthStore.setState({ token: 'token' })
  useSheetAlertStore.setState(useSheetAlertStore.getInitialState())
  const answers = { 'GET /me/withdraw/summary': summary, 'POST /me/withdraw': answer, ...others }
  const page = await openPage(<WithdrawScreen />, answers)
  await press(/^예약된 편지는/, 'checkbox')
  // One tick of two must not be enough.
  expect(button()).toBeDisabled()
  await press(/^보유한 벨루는/, 'checkbox')
  return page
}

test('an accepted withdrawal leaves the app and no name on the phone, even when the sign-out fails', async () => {
  const names = ['last_user_name', 'recent_recipient_names'] as const
  for (const key of names) await tokenStore.set(key, '미나')
  // The token has to be gone at the end although the server never accepted the logout.
  jest.spyOn(authService, 'logout').mockRejectedValueOnce(new Error())
  const { writes } = await confirmBoth({})
  // Only this switch is touched, which is why deleteDelivered is still false in the request below.
  fireEvent(screen.getByLabelText('확인인에게 탈퇴 알리기'), 'valueChange', true)
  await press('탈퇴하기')
  expect(writes()).toEqual([['POST /me/withdraw', { deleteDelivered: false, notifyGuardians: true }]])
  expect(startAt).toHaveBeenCalledWith('/(auth)')
  // An undefined title means that no alert was raised.
  expect([useAuthStore.getState().token, alertTitle()]).toEqual([null, undefined])
  for (const key of names) expect(await tokenStore.get(key)).toBeNull()
  // The 30 comes from graceDays in SUMMARY.
  expect(getToast()?.message).toBe('탈퇴가 접수됐어요\n30일 안에 다시 로그인하면 취소돼요')
})

test('unfinished letters go among the drafts first, where their writer finds them again, or their loss is agreed to', async () => {
  // The same id as in the autosaves below, which marks them as this user's own.
  useAuthStore.setState({ user: { id: 'me' } as User })
  for (const [place, body] of ['하나', '둘'].entries()) {
    const saved = encodeAutosave({ userId: 'me', savedAt: place, draft: { body }, side: {} })
    // Place 0 gives compose-autosave.json and place 1 gives compose-autosave-2.json.
    documents.write(`compose-autosave${place ? '-2' : ''}.json`, saved)
  }
  // The first letter is saved and the second gets no answer, so one is left whose loss has to be
  // agreed to.
  const save = jest
    .fn()
    .mockReturnValueOnce({ message: { id: 'a' } })
    .mockImplementation(noAnswer)
  const { writes } = await confirmBoth({}, SUMMARY, { 'POST /messages': save })
  await press('탈퇴하기')
  expect(alertTitle()).toBe('쓰다 만 편지가 있어요')
  // Both letters were tried, and no withdrawal has been sent while the question stands.
  expect(writes().map(([call]) => call)).toEqual(['POST /messages', 'POST /messages'])
  // The last button agrees to the loss, and only then does the withdrawal go out.
  useSheetAlertStore.getState().current?.buttons.at(-1)?.onPress?.()
  await settle()
  expect(writes()).toContainEqual(['POST /me/withdraw', expect.anything()])
})

test('it says that received letters are lost, and that what went out with letters stays unless it is deleted too', async () => {
  // Nothing is ticked here, because the losses are shown before any confirmation.
  await openPage(<WithdrawScreen />, { 'GET /me/withdraw/summary': { ...SUMMARY, received: 3, delivered: 2 } })
  expect(screen.getByText('3통 · 함께 삭제돼요')).toBeOnTheScreen()
  expect(screen.getByText('보낸 편지에 담긴 것 말고 모두 삭제돼요')).toBeOnTheScreen()
  // With delivered at 2, this switch alone moves the files row from the partial text to the full
  // one.
  fireEvent(screen.getByLabelText('전달된 편지도 함께 삭제'), 'valueChange', true)
  expect(screen.getByText('모두 삭제돼요')).toBeOnTheScreen()
})

test('an account whose letters have been released asks for nothing, since nothing of it ends', async () => {
  const answers = { 'GET /me/withdraw/summary': { ...SUMMARY, isReleased: true }, 'POST /me/withdraw': {} }
  await openPage(<WithdrawScreen />, answers)
  expect(screen.queryByText(/30일|사라져요|지정한 확인인/)).toBeNull()
  // The button works without a tick, and the withdrawal is sent without a look at unfinished
  // letters.
  await press('탈퇴하기')
  expect(getToast()?.message).toBe('탈퇴했어요\n이제 이 번호로 새로 가입할 수 있어요')
})

test('a withdrawal whose answer got lost is confirmed at the next try', async () => {
  // The first try sets wasUnanswered, so the 401 at the second counts as proof that the first was
  // carried out.
  await confirmBoth(jest.fn().mockImplementationOnce(noAnswer).mockReturnValue(refusal(401, 'unauthorized')))
  await press('탈퇴하기')
  // After the lost answer the user is still signed in and sees the failure.
  expect([useAuthStore.getState().token, alertTitle()]).toEqual(['token', '탈퇴 실패'])
  await press('탈퇴하기')
  expect(useAuthStore.getState().token).toBeNull()
})

test('a session that ends after the server has failed is not taken for a withdrawal', async () => {
  // A 500 is an answer, so wasUnanswered stays false and the 401 after it remains an ordinary
  // failure.
  await confirmBoth(
    jest.fn().mockReturnValueOnce(refusal(500, 'server_error')).mockReturnValue(refusal(401, 'unauthorized')),
  )
  await press('탈퇴하기')
  await press('탈퇴하기')
  expect([getToast(), alertTitle()]).toEqual([null, '탈퇴 실패'])
})

// Each row holds the error code, the HTTP status, the alert title expected, and whether the screen
// is blocked afterwards. A cancelled step-up is the one that shows neither alert nor block.
test.each([
  ['trigger_active', 409, undefined, true],
  ['stepup_required', 401, undefined, false],
  ['unauthorized', 401, '탈퇴 실패', false],
  ['busy', 503, '탈퇴 실패', false],
])('refused with %s, the user stays', async (error, status, alert, isBlocked) => {
  await confirmBoth(refusal(status, error))
  await press('탈퇴하기')
  expect([useAuthStore.getState().token, alertTitle()]).toEqual(['token', alert])
  // The notice and the disabled button go together. After the other refusals the button can be
  // pressed again.
  expect([!!screen.queryByText(/^사망 확인 절차/), button().props.accessibilityState.disabled]).toEqual([
    isBlocked,
    isBlocked,
  ])
})

test('nobody withdraws while their death is being confirmed', async () => {
  // Here the summary itself carries the reason, so the button is disabled before any request, even
  // with both sentences ticked.
  await confirmBoth({}, { ...SUMMARY, blockedReason: 'trigger_active' })
  expect(button()).toBeDisabled()
})
