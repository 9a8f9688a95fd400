/*
 * Runs the screen of trusted people against a table of canned answers, keyed by method and path.
 * Each test opens the page, acts on it through its visible labels, and then checks the rows, the
 * requests that were written or the notices. A write without an entry in the table fails, which is
 * how the failed saves come about.
 */
import { screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { openPage, person, press, settle } from '@/components/legacy/room/testing'
import type { User } from '@/domain/records/account/user'
import TrustedPeopleScreen from '@/routes/legacy/disclosure'
import { refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

/**
 * The hook below reads this when it is called, so a test can set it before it opens the page. Jest
 * lifts mock factories above the imports and lets them use an outer variable only if its name
 * starts with "mock".
 */
let mockParams = {}
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/stores/notices/sheetAlert')
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  router: { setParams: jest.fn(), push: jest.fn() },
  useLocalSearchParams: () => mockParams,
}))

const PEOPLE = [
  person('민수'),
  person('지수', { relation: '배우자', phone: '01011112222' }),
  person('보리', { isPet: true }),
]
/**
 * A guardian has an id of its own; `recipientId` is what links it to a person.
 */
const SPOUSE = { id: 'g1', recipientId: '지수', name: '지수' }
/**
 * An entry in `more` replaces the whole answer for its route, as it is spread last.
 */
const server = (more: object = {}): Record<string, unknown> => ({
  'GET /recipients': { recipients: PEOPLE },
  'GET /guardians': { guardians: [] },
  'GET /legacy': { legacy: { willReaders: ['hidden'], vaultReaders: [] } },
  ...more,
})
const rows = () => screen.queryAllByRole('checkbox').map(row => row.props.accessibilityLabel ?? row.props['aria-label'])

beforeEach(() => {
  mockParams = {}
  jest.clearAllMocks()
})

test('no sheet opens before the guardians are known, and then it starts from them', async () => {
  // With this parameter the sheet opens without a press on the banner.
  mockParams = { go: 'add' }
  const answers = server({ 'GET /guardians': refusal(503, 'busy') })
  await openPage(<TrustedPeopleScreen />, answers)
  expect(screen.queryByText(/아직 없어요|누구에게/)).toBeNull()

  // The page holds this same object, so the changed entry answers the retry.
  answers['GET /guardians'] = { guardians: [SPOUSE] }
  await press('다시 시도')
  await settle()
  expect(screen.getByRole('checkbox', { name: '지수' })).toBeChecked()
})

test('a failed save brings the choice back, and the first guardian is followed by the notice', async () => {
  const answers = server()
  const { writes } = await openPage(<TrustedPeopleScreen />, answers)
  await press(/내가 떠난 걸/)
  expect(screen.getByRole('button', { name: '확인인 선택하기' })).toBeDisabled()
  await press('지수', 'checkbox')
  await press('확인인 선택하기')
  expect(getToast()?.message).toMatch('저장에 실패했어요')
  expect(sheetAlert).not.toHaveBeenCalled()

  answers['PUT /guardians/by-recipients'] = { guardians: [SPOUSE] }
  await press('확인인 선택하기')
  // Index 0 is the attempt that failed. No second tick was needed, so the choice outlived the
  // failure.
  expect(writes()[1]?.[1]).toEqual({ recipientIds: ['지수'], keepGuardianIds: [] })
  expect(jest.mocked(sheetAlert).mock.lastCall?.[1]).toMatch(/60일 동안.*그래도 3일 동안/)
})

test('a guardian without a number or without a person can be kept or dropped', async () => {
  const guardians = [
    { id: 'g2', recipientId: '민수', name: '민수' },
    { id: 'g3', recipientId: 'deleted', name: '옛 친구' },
  ]
  const answers = server({ 'GET /guardians': { guardians }, 'PUT /guardians/by-recipients': { guardians } })
  const { writes } = await openPage(<TrustedPeopleScreen />, answers)
  await press(/내가 떠난 걸/)
  // 민수 has no number and 옛 친구 no person, yet both have a row because they are guardians already.
  // The pet has none.
  expect(rows()).toEqual(['지수', '민수, 연락처 없음', '옛 친구'])
  await press(/민수/, 'checkbox')
  await press('확인인 선택하기')
  // 민수 is gone after the untick. 옛 친구 has no person to be named by, so the guardian's own id keeps
  // him.
  expect(writes()[0]?.[1]).toEqual({ recipientIds: [], keepGuardianIds: ['g3'] })
  expect(sheetAlert).not.toHaveBeenCalled()
})

test('nobody is offered as a guardian who shares the user’s phone, and the dead count for nothing', async () => {
  useAuthStore.setState({ user: { id: 'me', phone: '01099998888' } as User })
  // The past 기일 is what marks him as dead.
  const gone = person('철수', { phone: '01033334444', anniversaries: [{ id: 'a', label: '기일', date: '2020-05-01' }] })
  const recipients = [...PEOPLE, person('남편', { phone: '01099998888' }), gone]
  const guardians = [{ id: 'g4', recipientId: '철수', name: '철수', isLost: true }]
  const legacy = { willReaders: ['hidden', '철수'], vaultReaders: ['철수'] }
  await openPage(
    <TrustedPeopleScreen />,
    server({ 'GET /recipients': { recipients }, 'GET /guardians': { guardians }, 'GET /legacy': { legacy } }),
  )
  // `getByRole` throws without a match, so it is the check itself. Of the two will readers only
  // the hidden one counts; the vault's single reader is dead, which leaves nobody. The `s` flag
  // lets the dot match the line break in the label.
  screen.getByRole('button', { name: /유언장을.*한 명 있어요/s })
  screen.getByRole('button', { name: /자산을.*아직 없어요/s })
  await press(/내가 떠난 걸.*아직 없어요/s)
  expect(rows()).toEqual(['지수', '철수, 세상을 떠난 분'])
})

test('readers are saved to their own list with those who are hidden, and a failure is told', async () => {
  const { writes } = await openPage(<TrustedPeopleScreen />, server())
  await press(/유언장을.*한 명 있어요/s)
  expect(rows()).toEqual(['지수', '민수, 연락처 없음'])
  await press('지수', 'checkbox')
  await press('유언장 열람인 선택하기')
  // The hidden id stays in front, the new one follows, and the vault's list isn't sent at all.
  expect(writes()).toEqual([['PATCH /legacy', { willReaders: ['hidden', '지수'] }]])
  expect(getToast()?.variant).toBe('error')
  expect(screen.getByRole('checkbox', { name: '지수' })).toBeChecked()
})

test('from the choice of its readers one finds the vault, which stands in no menu', async () => {
  await openPage(<TrustedPeopleScreen />, server())
  await press('자산 정리하러 가기')
  expect(router.push).toHaveBeenCalledWith('/legacy/vault')
})
