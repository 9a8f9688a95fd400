import { act, fireEvent, screen } from 'expo-router/testing-library'
import { HANEUL, openProfile, press, type, wait } from '@/components/profile/testing'
import { setStepUpHandler } from '@/services/stepUp'
import { refusal } from '@/services/testing'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.mock('@/device/storage/tokenStore')

const ADDRESS = '이메일 주소'
const REQUEST = 'POST /me/email/request'
const user = { ...HANEUL, email: 'a@velu.kr', emailVerified: true }

/**
 * The given answers are spread last, so a test can replace the default list of others or the
 * default code reply under the same key.
 */
const open = (answers = {}) =>
  openProfile('tab=info', {
    user,
    answers: { 'GET /me/emails': { others: ['b@velu.kr'] }, [REQUEST]: { devCode: '123456' }, ...answers },
  })
const openSheet = () => press('대표 이메일 a@velu.kr')
async function closeSheet() {
  // The event is fired at the field and climbs to the closest ancestor that handles it, so the
  // sheet needs no label of its own here.
  fireEvent(screen.getByLabelText(ADDRESS), 'requestClose')
  await wait()
}

test('a typed address never stands in for the real one, and is kept only while its code is awaited', async () => {
  await open()
  await openSheet()
  expect(screen.getByText('대표 이메일')).toBeTruthy()
  type(ADDRESS, 'c@velu.kr')
  await closeSheet()
  await openSheet()
  // No code had been requested, so opening without an address starts over from the user's own
  // e-mail.
  expect(screen.getByLabelText(ADDRESS)).toHaveDisplayValue('a@velu.kr')

  type(ADDRESS, 'c@velu.kr')
  await press('인증번호 받기')
  await closeSheet()
  await openSheet()
  // Now a code is out, so the same way of opening leaves the typed address and its code alone.
  expect(screen.getByLabelText(ADDRESS)).toHaveDisplayValue('c@velu.kr')
  // No code is typed in this test: the reply carries devCode 123456, and the confirm button is
  // ready after it.
  expect(screen.getByRole('button', { name: '확인' })).toBeEnabled()
  type(ADDRESS, 'd@velu.kr')
  expect(screen.getByRole('button', { name: '확인' })).toBeDisabled()
})

test('refusals say how long to wait and how many tries are left', async () => {
  // retryAfter 42 replaces the server's message with the waiting time, while attemptsLeft 2 is
  // added behind the message as "(2회 남음)".
  const { answers } = await open({
    [REQUEST]: refusal(429, 'cooldown', { message: '너무 잦아요', retryAfter: 42 }),
    'POST /me/email/verify': refusal(400, 'wrong_code', { message: '틀렸어요', attemptsLeft: 2 }),
  })
  await openSheet()
  type(ADDRESS, 'c@velu.kr')
  await press('인증번호 받기')
  expect(getToast()?.message).toBe('42초 후 다시 시도해 주세요.')
  // The answers are looked up per request, so the second try gets a code without opening the page
  // again.
  answers[REQUEST] = { devCode: '123456' }
  await press('인증번호 받기')
  await press('확인')
  expect(getToast()?.message).toBe('틀렸어요 (2회 남음)')
})

test('another address becomes the primary one, and the old one can then be removed', async () => {
  const { requests } = await open({
    'POST /me/emails/primary': { user: { ...user, email: 'b@velu.kr' }, others: ['a@velu.kr'] },
    'POST /me/emails/remove': { user: { ...user, email: 'b@velu.kr' }, others: [] },
  })
  // The card's name goes on with the label of its pill, so only the beginning is matched.
  await press(/^b@velu.kr/)
  await press('대표 이메일로 설정')
  expect(screen.getByRole('button', { name: '대표 이메일 b@velu.kr' })).toBeTruthy()
  await press(/^a@velu.kr/)
  await press('삭제')
  // The alert is answered through its store. Button 0 is cancel and button 1 removes; act is
  // needed because the handler changes state.
  act(() => void useSheetAlertStore.getState().current?.buttons[1]?.onPress?.())
  await wait()
  expect(requests.at(-1)).toMatchObject({ call: 'POST /me/emails/remove', body: { email: 'a@velu.kr' } })
  expect(screen.queryByText('a@velu.kr')).toBeNull()
})

// The list of others is empty in both cases, so the phone alone decides whether the primary
// address can be removed.
test.each([
  ['goes as long as a phone signs in', { phone: '01012345678' }, true],
  ['stays when it is the only way in', { phone: null }, false],
])('the primary address %s', async (_, account, canGo) => {
  await openProfile('tab=info', { user: { ...user, ...account }, answers: { 'GET /me/emails': { others: [] } } })
  await openSheet()
  expect(screen.queryByRole('button', { name: '삭제' }) !== null).toBe(canGo)
})

// With null the flow returns before it asks, so the prompt stays hidden. With a token it waits 350
// ms first, which the 1000 ms wait inside press covers.
test.each([
  [null, { visible: false }],
  ['proof', { visible: true, reason: 'change', stepupToken: 'proof' }],
])('a new number is asked for only after a step-up, here %s', async (token, prompt) => {
  setStepUpHandler(async () => token)
  await open()
  await press(/^휴대폰번호/)
  expect(usePhoneRequiredStore.getState()).toMatchObject(prompt)
})
