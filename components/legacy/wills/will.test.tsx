/*
 * Plays the will page against made-up server answers, from the list through the editor to the
 * alerts. Each test builds a table of answers, opens the page with it and then changes entries of
 * that same table to let later requests fail or succeed. Much of it is about typed text, which has
 * to outlast failed saves, reloads, the end of the app and a locked private view.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Alert } from 'react-native'
import { lateAnswer, openPage, person, press, settle } from '@/components/legacy/room/testing'
import { authenticateDevice } from '@/device/security/authentication'
import WillScreen from '@/routes/legacy/will'
import { refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { getToast } from '@/stores/notices/toast'
import { endApp } from '@/stores/testing'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/security/authentication')
/**
 * Stays a spy so that agree can find the buttons of the latest alert.
 */
const alert = jest.spyOn(Alert, 'alert')
const push = jest.spyOn(router, 'push').mockImplementation()

/**
 * Made from local time, so the clock shows 14:37, or 2:37 in the afternoon, in whichever time zone
 * the tests run.
 */
const SEALED_AT = new Date(2026, 2, 1, 14, 37).toISOString()
/**
 * The name doubles as the recipient's id, which is why the paths below end in 지수 or 민수.
 */
const will = (willText: string, willSealedAt: string | null = null, name = '지수') => ({
  recipientId: name,
  toName: name,
  willText,
  willSealedAt,
})
/**
 * The table is open to change: a request without an entry, such as a PUT, fails until the test
 * adds one.
 */
const server = (...wills: object[]): Record<string, unknown> => ({
  'GET /recipients': { recipients: [person('지수', { relation: '배우자' })] },
  'GET /legacy/wills': { wills },
})
const field = () => screen.getByLabelText('유언장 내용')
/**
 * Presses the second button of the latest alert. The first is the one that cancels, so the order
 * of buttons in useWillDraft matters here.
 */
const agree = async () => {
  act(() => void alert.mock.lastCall?.[2]?.[1]?.onPress?.())
  await settle()
}
/**
 * Opens the page, enters the will for 지수 and replaces its whole text, without saving.
 */
async function write(text: string, answers: Record<string, unknown>) {
  const page = await openPage(<WillScreen />, answers)
  await press(/지수에게/)
  fireEvent.changeText(field(), text)
  return page
}

test('wills that fail to load are not shown as unwritten', async () => {
  const answers = { ...server(), 'GET /legacy/wills': refusal(503, 'busy') as unknown }
  await openPage(<WillScreen />, answers)
  expect(screen.queryByText('지수에게')).toBeNull()
  expect(screen.queryByLabelText('유언장 추가')).toBeNull()

  // The same table now answers well, so trying again brings the will with its sealing time.
  answers['GET /legacy/wills'] = { wills: [will('고마워', SEALED_AT)] }
  await press('다시 시도')
  expect(screen.getByText(/오후 2.*37.* 봉인/)).toBeOnTheScreen()
})

test('the editor and its text outlast a reload and a failed save, and go after a save', async () => {
  const answers = server(will('고마워'))
  const { cache, writes } = await write('고마워, 정말 ', answers)
  // The list is emptied and can not be fetched again, so the editor has to live on the will that
  // it holds. The menu button is the proof, as it is drawn only when there is a will.
  answers['GET /legacy/wills'] = refusal(503, 'busy')
  act(() => void cache.resetQueries())
  await settle()
  expect(screen.getByLabelText('더보기')).toBeOnTheScreen()
  await press('유언장으로 뒤로가기')
  await press('저장')
  expect(getToast()?.message).toMatch('저장에 실패했어요')
  expect(field()).toHaveDisplayValue('고마워, 정말 ')

  // The first PUT had no answer and failed, so the one that succeeds is the second write, at index
  // 1. The space at the end of the text must arrive untrimmed.
  answers['PUT /legacy/wills/지수'] = { will: will('고마워, 정말 ') }
  await press('저장하기')
  expect(writes()[1]?.[1]).toEqual({ willText: '고마워, 정말 ' })
  expect(screen.queryByLabelText('유언장 내용')).toBeNull()
})

test('a will that was being written when the phone ended the app goes on, unless it is thrown away', async () => {
  const answers = server(will('고마워'))
  await write('고마워, 정말 ', answers)
  // The page is then opened anew with the same answers, in which the will is still the old one, so
  // the longer text can only come from a kept draft.
  await endApp(screen.unmount)
  await openPage(<WillScreen />, answers)
  await press(/지수에게/)
  expect(field()).toHaveDisplayValue('고마워, 정말 ')
  await press('유언장으로 뒤로가기')
  await press('저장 안 함')
  await press(/지수에게/)
  expect(field()).toHaveDisplayValue('고마워')
})

// First the server's refusal brings its own message into the toast; then the user's state says it,
// and the page shows that in place of the wills.
test('whoever lives though their wills have been opened learns that, before and after the app knows', async () => {
  const message = '남긴 글이 이미 전해져서 바꿀 수 없어요.'
  await write('사랑해', { ...server(), 'PUT /legacy/wills/지수': refusal(409, 'already_released', { message }) })
  await press('저장하기')
  expect(getToast()?.message).toBe(message)

  const { user } = useAuthStore.getState()
  act(() => useAuthStore.setState({ user: { ...user, triggerStatus: 'released' } as typeof user }))
  expect(screen.getByText('남긴 글이\n이미 전해졌어요')).toBeOnTheScreen()
  expect(screen.queryByLabelText('유언장 추가')).toBeNull()
  // The store is shared between tests, so the earlier user is put back.
  act(() => useAuthStore.setState({ user }))
})

// Each row gives the button expected, the will's readers, the guardians and the parameters of the
// route. No reader leads to choosing one; a reader with only a lost guardian leads to adding a
// guardian; with both in place there is no warning.
test.each([
  ['열람인 정하기', { willReaders: [] }, [{ id: 'g', name: '철수' }], undefined],
  ['확인인 정하기', { willReaders: ['지수'] }, [{ id: 'g', name: '철수', isLost: true }], { go: 'add' }],
  [null, { willReaders: ['지수'] }, [{ id: 'g', name: '철수' }], undefined],
])('a sealed will that nobody would get says so, and leads to: %s', async (mend, readers, guardians, params) => {
  const answers = {
    ...server(will('사랑해', SEALED_AT)),
    'GET /recipients': { recipients: [person('지수', { phone: '01022222222' })] },
    'GET /legacy': { legacy: { ...readers, vaultReaders: [], vaultItems: [] } },
    'GET /guardians': { guardians },
  }
  await openPage(<WillScreen />, answers)
  const warnings = () => screen.queryAllByText(/아무에게도 전해지지 않아요/)
  expect(warnings()).toHaveLength(mend ? 1 : 0)
  await press(/지수에게/)
  expect(screen.getByText('미처 다 하지 못한 말')).toBeOnTheScreen()
  if (!mend) return
  // The list stays mounted behind the editor, so there are two such buttons, and the second is the
  // editor's.
  const [, inEditor] = screen.getAllByRole('button', { name: mend })
  if (inEditor) fireEvent.press(inEditor)
  await settle()
  expect(push).toHaveBeenCalledWith({ pathname: '/legacy/disclosure', params })
  expect(screen.queryByText('미처 다 하지 못한 말')).toBeNull()
})

// 이하준 loses the family name and, as 하준 ends in a consonant, gains 이: 하준이에게.
test('a son who is noted by his full name is called as his mother calls him', async () => {
  const answers = server(will('사랑해', SEALED_AT, '이하준'))
  await openPage(<WillScreen />, {
    ...answers,
    'GET /recipients': { recipients: [person('이하준', { relation: '아들' })] },
  })
  await press(/하준이에게/)
  expect(screen.getByText('하준이에게\n남기는 마지막 한마디')).toBeOnTheScreen()
})

// In the first round the PUT has no answer, so the list of writes must hold that PUT alone and no
// call to seal.
test('a will is sealed only after its text was saved, and can not be typed in meanwhile', async () => {
  const answers = server()
  const { writes } = await write('사랑해', answers)
  await press('봉인하기')
  await agree()
  expect(writes().map(([call]) => call)).toEqual(['PUT /legacy/wills/지수'])

  // This answer is held back until give is called, which leaves time to see that the field is
  // read-only.
  const sealing = lateAnswer()
  answers['PUT /legacy/wills/지수'] = { will: will('사랑해') }
  answers['POST /legacy/wills/지수/seal'] = sealing.wait
  await press('봉인하기')
  await agree()
  expect(field().props.readOnly).toBe(true)
  sealing.give({ will: will('사랑해', SEALED_AT) })
  await settle()
  expect(screen.getByText('미처 다 하지 못한 말')).toBeOnTheScreen()
})

// The refusal and the sealed version from the list are both set before saving. The other device's
// text is then shown, while the text typed here waits in the draft.
test('a will that was sealed on another device shows as sealed, and what was typed comes back after unsealing', async () => {
  const answers = server(will('처음 글'))
  await write('여기서 쓴 글', answers)
  answers['PUT /legacy/wills/지수'] = refusal(409, 'sealed')
  answers['GET /legacy/wills'] = { wills: [will('거기서 쓴 글', SEALED_AT)] }
  await press('저장하기')
  expect(screen.getByText('거기서 쓴 글')).toBeOnTheScreen()

  answers['POST /legacy/wills/지수/unseal'] = { will: will('거기서 쓴 글') }
  await press('봉인 해제하고 수정')
  await agree()
  expect(field()).toHaveDisplayValue('여기서 쓴 글')
})

// 민수 is not among the recipients, so his row comes from the will alone. The first deletion has no
// answer and must leave the editor and its text in place.
test('the will of a deleted person can be read and deleted, and a failure is told', async () => {
  const answers = server(will('잘 지내', null, '민수'))
  const remove = async () => {
    await press('더보기')
    await press('삭제하기')
    await agree()
  }
  await openPage(<WillScreen />, answers)
  await press(/민수에게/)
  await remove()
  expect(getToast()?.message).toMatch('삭제하지 못했어요')
  expect(field()).toHaveDisplayValue('잘 지내')

  answers['DELETE /legacy/wills/민수'] = {}
  await remove()
  expect(screen.queryByText(/민수에게/)).toBeNull()
})

test.each([
  ['a hidden person', [person('지수', { isPrivate: true })]],
  ['a hidden person who was deleted', []],
])('the will of %s is covered while the private view is locked, and its text is kept', async (_, recipients) => {
  useAuthStore.setState({ token: 'signed in' })
  usePrivateViewStore.getState().setToken('open', 1800)
  const answers = server({ ...will('비밀'), isPrivate: true })
  answers['GET /recipients'] = { recipients }
  const { cache } = await write('비밀 하나 더', answers)

  // Both lists are empty from here on, even after unlocking, so the text that shows at the end
  // must be what the editor kept.
  answers['GET /recipients'] = { recipients: [] }
  answers['GET /legacy/wills'] = { wills: [] }
  // The first attempt to unlock is cancelled, and the press on the button needs the second answer.
  jest.mocked(authenticateDevice).mockResolvedValueOnce('cancelled').mockResolvedValueOnce('ok')
  act(() => {
    usePrivateViewStore.getState().clear(true)
    cache.resetQueries()
  })
  await settle()

  answers['POST /me/private-view/unlock'] = { token: 'open again' }
  await press('보기 켜기')
  expect(screen.queryByText(/가려 두었어요/)).toBeNull()
  expect(field()).toHaveDisplayValue('비밀 하나 더')
})
