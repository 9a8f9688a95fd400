/*
 * Fills in the support form step by step and sends it, first without a server answer and then with
 * a late one. It checks what the button asks for at each stage, and that the page is left only
 * after a success.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { backOr } from '@/components/kit/screens/startAt'
import { lateAnswer, openPage, press, settle } from '@/components/legacy/room/testing'
import SupportCompose from '@/routes/support/compose'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
// Mocked so that leaving the page shows up as a recorded call.
jest.mock('@/components/kit/screens/startAt')
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  useLocalSearchParams: () => ({ kind: 'feedback' }),
}))

async function write(label: string, text: string) {
  await press(`${label} 쓰기`)
  fireEvent.changeText(screen.getByLabelText(label), text)
  await press('저장')
}

test('the button asks for what is missing; a failure keeps the message, and it goes out once', async () => {
  const answers: Record<string, unknown> = {}
  const { writes } = await openPage(<SupportCompose />, answers)
  expect(screen.getByRole('button', { name: '이메일 입력하기' })).toBeDisabled()
  await press('이메일')
  fireEvent.changeText(screen.getByPlaceholderText('이메일'), ' mina@example.com ')
  await press('확인')
  expect(screen.getByRole('button', { name: '제목 입력하기' })).toBeDisabled()
  await write('제목', ' 글꼴')
  expect(screen.getByRole('button', { name: '본문 입력하기' })).toBeDisabled()
  await write('내용', '더 많았으면 해요 ')

  await press('벨루로 보내기')
  // No answer is set for the POST yet, so this send fails: an error toast, and `backOr` not
  // called.
  expect([getToast()?.variant, jest.mocked(backOr).mock.calls]).toEqual(['error', []])
  const sending = lateAnswer()
  answers['POST /contact-messages'] = sending.wait
  await press('벨루로 보내기')
  // Pressed while the request is still waiting; this must send nothing.
  await press(/벨루로 보내기/)
  sending.give({})
  await settle()
  const message = { kind: 'feedback', title: ' 글꼴', body: '더 많았으면 해요 ', email: 'mina@example.com' }
  // Two equal messages, the failed one and its repeat. The address was trimmed, while title and
  // body keep their spaces.
  expect(
    writes()
      .filter(([call]) => call === 'POST /contact-messages')
      .map(([, body]) => body),
  ).toEqual([message, message])
  expect([getToast()?.message, jest.mocked(backOr).mock.calls.length]).toEqual(['보내졌어요', 1])
})
