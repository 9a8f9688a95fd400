/*
 * Drives the death notice page and the page for picking contacts as a user would, by button names
 * and texts, against canned server answers. Each test builds its answers, opens a page with
 * `openPage`, presses through it, and then checks what is on the screen, the toast or alert, or
 * the requests that were written. One table calls `contactToSave` directly, since its rules need
 * no page.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { openPage, person, press } from '@/components/legacy/room/testing'
import DeathNoticeScreen from '@/routes/people/death-notice'
import DeathNoticePickScreen from '@/routes/people/death-notice-pick'
import { refusal } from '@/services/testing'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'
import { contactToSave } from './noticeContacts'

// Needed by `settle`, which moves the clock on by 3 × 400 ms after a page opens and after each
// `press`.
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/startAt')
jest.mock('expo-router', () => ({ useFocusEffect: () => {} }))
// Stands in for the phone book with full access and three contacts, numbered 010-0000-0000 to
// 010-0000-0002 in this order.
jest.mock('@/device/sharing/contacts', () => ({
  askForContacts: async () => 'all',
  readContacts: async () =>
    ['가을', '나래', '다온'].map((name, i) => ({ id: name, name, phoneNumbers: [{ number: `010-0000-000${i}` }] })),
}))

/**
 * A function, so that each test has an object of its own to change. The data cross over on
 * purpose: the contact 지수 has another number than the person 지수, while 동창 shares the number of 민수.
 */
const server = (): Record<string, unknown> => ({
  'GET /notify-contacts': {
    notifyContacts: [
      { id: '1', name: '지수', phone: '01011112222' },
      { id: '2', name: '동창', phone: '01033334444' },
    ],
  },
  'GET /recipients': {
    recipients: [person('지수', { phone: '01099998888' }), person('민수', { phone: '01033334444' })],
  },
  'GET /guardians': { guardians: [{ id: 'g', name: '민수', phone: '01033334444' }] },
})

// Neither adding nor sharing may be offered when a list is unknown, only a retry.
test.each(['GET /notify-contacts', 'GET /guardians'])('a failed %s is not taken for an empty list', async call => {
  await openPage(<DeathNoticeScreen />, { ...server(), [call]: refusal(500, 'down') })
  expect(screen.getByRole('button', { name: '다시 시도' })).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: /추가|공유/ })).toBeNull()
})

// 동창 is found as 민수 by 01033334444 and gets no button. 지수 has a namesake with a different number,
// so the button to add stays.
test('the number tells who is among the people, not the name', async () => {
  await openPage(<DeathNoticeScreen />, server())
  expect(screen.getAllByLabelText(/인연에 추가/)).toEqual([screen.getByLabelText('지수 인연에 추가')])
})

// `server()` has no answer for the PATCH, so the first save fails and the sheet stays open. Once
// the answer is put in, the same button succeeds. The second write holds only the phone, as the
// name was not touched.
test('a pasted number loses its country code, and the sheet keeps it until it is saved', async () => {
  const answers = server()
  const { writes } = await openPage(<DeathNoticeScreen />, answers)
  await press('지수 고치기')
  fireEvent.changeText(screen.getByDisplayValue('01011112222'), '+82 10-1234-5678')
  await press('저장하기')
  expect(getToast()?.message).toBe('수정에 실패했어요.')
  answers['PATCH /notify-contacts/1'] = {}
  await press('저장하기')
  expect(writes()[1]?.[1]).toEqual({ phone: '01012345678' })
  expect(screen.queryByText('저장하기')).toBeNull()
})

// Without a phone the e-mail must be taken and have a dot after the @, so `a@b` yields null. The
// short `010` passes because `contactToSave` asks only that a phone is there; its form is judged
// in the sheet.
test.each([
  ['', 'a@b.kr', true, { name: '지수', phone: '', email: 'a@b.kr' }],
  ['', 'a@b.kr', false, null],
  ['', 'a@b', true, null],
  ['010', '', true, { name: '지수', phone: '010', email: '' }],
])('phone "%s" and e-mail "%s", where e-mail is taken: %s', (phone, email, takesEmail, saved) => {
  expect(contactToSave({ name: ' 지수 ', phone, email }, takesEmail)).toEqual(saved)
})

// 철수 is lost, so the button counts one of the two guardians. The refusal then has to show the
// message about waiting.
test('the list is shared with whoever can answer, and a second time after a while', async () => {
  const guardians = [
    { id: 'g', name: '민수', phone: '01033334444' },
    { id: 'gone', name: '철수', phone: '', isLost: true },
  ]
  await openPage(<DeathNoticeScreen />, {
    ...server(),
    'GET /guardians': { guardians },
    'POST /guardians/share-notice-list': refusal(429, 'cooldown'),
  })
  await press(/미리 공유하기/)
  await press('확인인 1명에게 보내기')
  expect(getToast()?.message).toMatch('방금 보냈어요')
})

// 나래 is pressed twice and so is unpicked again. The requests follow the order of the phone book,
// not of the presses: 가을 takes the first answer and fails, 다온 takes the second and is saved.
test('one picked contact that fails stops none of the others', async () => {
  const answers = [refusal(500, 'down'), {}]
  const { writes } = await openPage(<DeathNoticePickScreen />, { 'POST /notify-contacts': () => answers.shift() })
  for (const name of ['다온', '나래', '가을', '나래']) await press(name, 'checkbox')
  await press('선택한 2명 추가')
  expect(writes().filter(([call]) => call === 'POST /notify-contacts')).toMatchObject([
    [expect.anything(), { name: '가을' }],
    [expect.anything(), { name: '다온', phone: '010-0000-0002' }],
  ])
  expect(useSheetAlertStore.getState().current?.message).toBe('1명을 추가하지 못했어요.')
})
