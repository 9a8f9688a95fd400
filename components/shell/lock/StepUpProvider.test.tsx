/*
 * Tests the step-up card from the outside: runStepUp asks for a proof as a request would, the
 * mounted provider opens the card, and the buttons pressed and the server's answers decide which
 * token comes back. Fake timers hold for all tests here, so the helpers move the clock by 100 ms
 * to let promises and timers through. Where an answer is a function, it takes the next entry of a
 * queue, so the entries stand in the order of the calls.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppModal } from '@/components/kit/sheets/AppModal'
import type { User } from '@/domain/records/account/user'
import { runStepUp } from '@/services/stepUp'
import { answerRequests, refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { StepUpProvider } from './StepUpProvider'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const REQUEST = 'POST /auth/stepup/request'
const VERIFY = 'POST /auth/stepup/verify'

const settle = () => act(() => jest.advanceTimersByTimeAsync(100))
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await settle()
}
/** Asks for the proof as a request does; the token is undefined while it waits. */
async function needProof() {
  const request: { token?: string | null } = {}
  // The promise of runStepUp isn't awaited, since it settles only when the card is finished with,
  // and that takes presses that come later in the test.
  await act(async () => {
    runStepUp().then(token => {
      request.token = token
    })
    await jest.advanceTimersByTimeAsync(100)
  })
  return request
}

let provider: ReturnType<typeof render>
beforeEach(() => {
  // Kept in a variable because some tests unmount it themselves.
  provider = render(<StepUpProvider>{null}</StepUpProvider>)
})

test('requests that need the proof together get the same token from one code', async () => {
  // The devCode fills the field, so the test can confirm without typing.
  const sent = answerRequests({ [REQUEST]: { devCode: '123456' }, [VERIFY]: { stepupToken: 'proof' } })
  // The second call comes while the card is open and joins the first, which is why one code
  // request and one check are sent for both.
  const requests = [await needProof(), await needProof()]
  expect(requests).toEqual([{}, {}])
  await press('확인')
  expect(requests).toEqual([{ token: 'proof' }, { token: 'proof' }])
  expect(screen.queryByText('보안 확인')).toBeNull()
  expect(sent.map(({ call, body }) => [call, body])).toEqual([
    [REQUEST, undefined],
    [VERIFY, { code: '123456' }],
  ])
})

test('a wrong code stays to be mended, whatever else is typed with it', async () => {
  const answers = [refusal(400, 'wrong_code', { message: '틀렸어요', attemptsLeft: 4 }), { stepupToken: 'proof' }]
  const sent = answerRequests({ [REQUEST]: {}, [VERIFY]: () => answers.shift() })
  const request = await needProof()
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('인증번호'), text)
  // This leaves the four digits 1234, too few for the button, so the first press sends nothing.
  // The longer text below is cut to 123456, and the two presses after it make the two checks that
  // are expected.
  type('12-34a')
  await press('확인')
  type('12-34a5678')
  await press('확인')
  screen.getByText('틀렸어요 (4회 남음)')
  expect(request).toEqual({})
  await press('확인')
  expect(request).toEqual({ token: 'proof' })
  expect(sent.slice(1).map(({ body }) => body)).toEqual([{ code: '123456' }, { code: '123456' }])
})

test('a code that could not be sent is asked for again', async () => {
  // The retry mounts a new step, which asks again and takes the second answer.
  const answers = [refusal(500, 'down'), { devCode: '123456' }]
  answerRequests({ [REQUEST]: () => answers.shift() })
  await needProof()
  screen.getByText('보안 확인번호 발송에 실패했어요.')
  await press('다시 시도')
  screen.getByText('개발 모드 · 인증번호 123456')
})

test('whoever has no phone finds the code in their mailbox', async () => {
  answerRequests({ [REQUEST]: {} })
  act(() => useAuthStore.setState({ user: { phone: null } as User }))
  await needProof()
  screen.getByText('중요한 작업이라, 이메일로\n한 번 더 확인할게요.')
  screen.getByText('메일로 받은 6자리를 입력해 주세요.')
  // The store outlives the test, and a user left in it would change the way the next card begins.
  act(() => useAuthStore.setState({ user: null }))
})

test('whoever no longer has their number asks for the code by mail, and is told when there is no mailbox', async () => {
  act(() => useAuthStore.setState({ user: { phone: '01012345678' } as User }))
  // The first code goes to the phone and the second to the mailbox. The refusal stays in the queue
  // for the second half of the test.
  const answers = [{ devCode: '111111' }, { devCode: '222222' }, refusal(409, 'no_mailbox', { message: '없어요' })]
  const sent = answerRequests({ [REQUEST]: () => answers.shift(), [VERIFY]: { stepupToken: 'proof' } })
  const request = await needProof()
  screen.getByText('중요한 작업이라, 끝자리가 5678인 번호로\n한 번 더 확인할게요.')
  await press('문자를 못 받아요')
  screen.getByText('중요한 작업이라, 이메일로\n한 번 더 확인할게요.')
  await press('확인')
  expect([request, ...sent.slice(1).map(({ body }) => body)]).toEqual([
    { token: 'proof' },
    { byEmail: true },
    { code: '222222', byEmail: true },
  ])

  // Put in front of the refusal that is left: the new card gets 333333 by phone, the switch to
  // mail is refused, and 444444, added after that, answers the return to the phone.
  answers.unshift({ devCode: '333333' })
  await needProof()
  await press('문자를 못 받아요')
  screen.getByText('없어요')
  answers.push({ devCode: '444444' })
  await press('문자로 받기')
  screen.getByText('개발 모드 · 인증번호 444444')
  act(() => useAuthStore.setState({ user: null }))
})

test('whoever comes back right after giving up goes on with the code that was sent', async () => {
  // The second request is refused for coming too soon. The card then falls back on the remembered
  // answer, so 654321 is in the field again and can be confirmed.
  const answers = [{ devCode: '654321' }, refusal(429, 'cooldown')]
  const sent = answerRequests({ [REQUEST]: () => answers.shift(), [VERIFY]: { stepupToken: 'proof' } })
  await needProof()
  await press('취소')
  const request = await needProof()
  await press('확인')
  expect([request, sent.at(-1)?.body]).toEqual([{ token: 'proof' }, { code: '654321' }])
})

// Each row is another way to leave the card; going back calls onRequestClose, as the Android back
// button does. The code request never resolves here, so the nulls can come from nothing but the
// leaving itself.
test.each<[string, () => void]>([
  ['gives up', () => fireEvent.press(screen.getByRole('button', { name: '취소' }))],
  ['goes back', () => screen.UNSAFE_getByType(AppModal).props.onRequestClose()],
  ['signs out', () => useAuthStore.getState().logout()],
  ['is kept out of the whole app', () => provider.unmount()],
])('no request is left waiting when the user %s', async (_, leave) => {
  answerRequests({ [REQUEST]: () => new Promise(() => {}) })
  useAuthStore.setState({ token: 'token' })
  const requests = [await needProof(), await needProof()]
  act(leave)
  await settle()
  expect(requests).toEqual([{ token: null }, { token: null }])
})

test('without the card on hand there is no proof', async () => {
  // Unmounting takes the handler away, and runStepUp then resolves with null at once.
  provider.unmount()
  expect(await needProof()).toEqual({ token: null })
})
