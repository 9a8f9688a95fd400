/*
 * Drives the whole care page against faked server answers, and checks both what is on screen and
 * what was written. Each test builds a table of answers by method and path, opens the page with
 * it, and may alter the same table later to change what the next request gets. Timers are fake, so
 * settle has to run before results of pending work are checked.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { lateAnswer, openPage, person, press, settle } from '@/components/legacy/room/testing'
import CareScreen from '@/routes/legacy/care'
import { refreshAfterPrivateChange } from '@/services/account/privateViewQueries'
import { refusal } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
// The page reads its route parameters, and an empty set means that no ward is asked for by the
// link; the rest of the router stays real.
jest.mock('expo-router', () => ({ ...jest.requireActual('expo-router'), useLocalSearchParams: () => ({}) }))

/**
 * People are referred to by name here, so the names given to person must match the ids used in
 * records and in paths. Fields in more override the empty lists.
 */
const record = (more: object = {}) => ({
  wardRecipientId: '보리',
  caretakerRecipientIds: [],
  notes: [],
  links: [],
  ...more,
})
/**
 * Knows reads alone. A test that saves has to add its own PUT or DELETE answer.
 */
const server = (...careInstructions: object[]): Record<string, unknown> => ({
  'GET /recipients': { recipients: [person('엄마'), person('보리', { isPet: true, relation: '강아지' })] },
  'GET /care-instructions': { careInstructions },
})
const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text)

// Just the care records fail; the people load, so 보리 is known and still must not appear.
test('records that fail to load show no ward, whose lists a save would replace', async () => {
  await openPage(<CareScreen />, { ...server(), 'GET /care-instructions': refusal(503, 'busy') })
  expect(screen.getByRole('button', { name: '다시 시도' })).toBeOnTheScreen()
  expect(screen.queryByText(/보리/)).toBeNull()
})

// No PUT answer exists at first, which makes the first save fail. The spaces around the typed note
// show that it is trimmed before sending.
test('the sheet keeps a note that could not be saved, and closes once the list holds it', async () => {
  const answers = server(record({ notes: ['산책'] }))
  const { writes } = await openPage(<CareScreen />, answers)
  await press(/메모 추가/)
  type('당부', ' 닭고기는 안 돼요 ')
  fireEvent(screen.getByLabelText('당부'), 'submitEditing')
  await settle()
  expect(getToast()?.message).toMatch('저장에 실패했어요')

  const saved = record({ notes: ['닭고기는 안 돼요', '산책'] })
  // Held back on purpose: the PUT has succeeded, yet the button must stay disabled and the sheet
  // open until the list has been fetched again.
  const list = lateAnswer()
  answers['PUT /care-instructions/보리'] = { careInstruction: saved }
  answers['GET /care-instructions'] = list.wait
  await press('추가하기')
  // Index 1 is the second attempt, since the failed one counts as a write too. The new note stands
  // before the old one.
  expect(writes()[1]?.[1]).toEqual({ notes: saved.notes })
  expect(screen.getByRole('button', { name: '추가하기' })).toBeDisabled()
  list.give({ careInstructions: [saved] })
  await settle()
  expect(screen.queryByLabelText('당부')).toBeNull()
})

// The three rows cover a repeat, which wins over the limit, a 21st note, which meets the limit,
// and a correction, which passes the limit but not the check for repeats.
test.each([
  [/메모 추가/, '당부 3', '이미 등록된 당부예요'],
  [/메모 추가/, '스물한 번째', '당부는 최대 20개까지 남길 수 있어요'],
  ['당부 4', '당부 3', '이미 있는 당부예요'],
])('in a full list, %s does not take %s', async (opener, text, reason) => {
  // Gives 당부 0 to 당부 19, exactly the 20 that are allowed, so 당부 3 and 당부 4 both exist.
  const notes = Array.from({ length: 20 }, (_, i) => `당부 ${i}`)
  const { writes } = await openPage(<CareScreen />, server(record({ notes })))
  await press(opener)
  type('당부', text)
  await press(/^(추가|저장)하기$/)
  expect(getToast()?.message).toBe(reason)
  // A refusal happens before any request is made.
  expect(writes()).toEqual([])
})

// The rows differ in whether the ward is private. Undefined as the kept value means that the input
// itself is gone from the screen.
test.each([
  ['outlasts the locking of the private view', false, '닭고기는'],
  ['about someone hidden goes with it', true, undefined],
])('a half-typed note %s', async (_, isPrivate, kept) => {
  const answers = {
    ...server(record()),
    'GET /recipients': { recipients: [person('보리', { isPet: true, isPrivate })] },
  }
  const { cache } = await openPage(<CareScreen />, answers)
  await press(/메모 추가/)
  type('당부', '닭고기는')
  // The people never finish loading again, so the page is checked in the middle of the refresh,
  // when it must decide with what it still has.
  Object.assign(answers, { 'GET /recipients': lateAnswer().wait })
  act(() => void refreshAfterPrivateChange(cache))
  await settle()
  expect(screen.queryByLabelText('당부')?.props.value).toBe(kept)
})

// The first address has a scheme but not a web one, so saving is blocked. The second is accepted
// with spaces around it and sent without them, and the untouched link keeps its position.
test('a corrected link keeps its place, and needs a web address', async () => {
  const links = ['병원', '미용실'].map(label => ({ label, url: 'https://a.kr' }))
  const { writes } = await openPage(<CareScreen />, server(record({ links })))
  await press('미용실')
  type('링크 주소', 'javascript://a.kr')
  expect(screen.getByRole('button', { name: '저장하기' })).toBeDisabled()
  type('링크 주소', ' https://b.kr ')
  await press('저장하기')
  expect(writes()[0]?.[1]).toEqual({ links: [links[0], { label: '미용실', url: 'https://b.kr' }] })
})

// With no records at all, 보리 is still a ward for being a pet, whereas 엄마 becomes one through a
// record. That is why 보리 is selected again at the end.
test('an added person is selected, and after their removal the first ward is', async () => {
  const answers = server()
  await openPage(<CareScreen />, answers)
  const mother = record({ wardRecipientId: '엄마' })
  answers['PUT /care-instructions/엄마'] = { careInstruction: mother }
  answers['GET /care-instructions'] = { careInstructions: [mother] }
  await press('돌봄 대상 추가')
  await press('엄마')
  expect(screen.getByText(/엄마를 돌봐줄 사람이/)).toBeOnTheScreen()

  answers['DELETE /care-instructions/엄마'] = {}
  answers['GET /care-instructions'] = { careInstructions: [] }
  // Pressing the chip that is already selected opens the sheet for removal.
  await press('엄마', 'radio')
  await press('삭제하기')
  expect(screen.getByText(/보리를 돌봐줄 사람이/)).toBeOnTheScreen()
})

test.each([
  ['is named as the user calls them', {}, {}, /보리는 아버지께 부탁할게요/],
  ['who has died is not named', {}, { 철수: '기일' }, /보리를 돌봐줄 사람이 아직 없어요/],
  ['of a pet that has died is asked nothing', { 보리: '기일' }, {}, /세상을 떠난 보리의 돌봄 부탁은 전하지 않아요/],
])('a caretaker %s', async (_, ofWard, ofCaretaker, text) => {
  // Maps a name to the label of an anniversary. The label 기일 is what marks that person as dead;
  // those without an entry get no anniversaries.
  const days: Record<string, string> = { ...ofWard, ...ofCaretaker }
  const recipients = [person('철수', { relation: '아버지' }), person('보리', { isPet: true, relation: '강아지' })].map(
    each => ({
      ...each,
      anniversaries: Object.hasOwn(days, each.name) ? [{ id: 'a', label: days[each.name], date: '2020-05-01' }] : [],
    }),
  )
  const answers = { ...server(record({ caretakerRecipientIds: ['철수'] })), 'GET /recipients': { recipients } }
  await openPage(<CareScreen />, answers)
  expect(screen.getByText(text)).toBeOnTheScreen()
})
