/*
 * Runs the receive setting page against canned server answers and a mocked address book, and
 * checks which requests go out, in what order, and what the user is told. The answers are keyed by
 * method and path, and `writes()` gives the requests back as pairs of call and body. The stores
 * outlive a test, so they are set anew before each one, with a user who has no `receivePref` and
 * so counts as 'all'.
 */
import { screen } from '@testing-library/react-native'
import { lateAnswer, openPage, press, settle } from '@/components/legacy/room/testing'
import { askForContacts, readContacts } from '@/device/sharing/contacts'
import type { User } from '@/domain/records/account/user'
import ReceiveSetting from '@/routes/settings/receive'
import { useAuthStore } from '@/stores/account/auth'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/contacts')
jest.mock('@/device/security/sha256', () => ({ sha256: async (text: string) => `#${text}` }))

const user = { id: 'u', name: '지수' } as User
const SYNC = 'POST /me/contacts/sync'
const chosen = (name: RegExp) => screen.getByRole('radio', { name, checked: true })

beforeEach(() => {
  useAuthStore.setState({ user })
  useSheetAlertStore.setState(useSheetAlertStore.getInitialState())
  // Limited access is enough to go on; only 'none' stops a sync.
  jest.mocked(askForContacts).mockResolvedValue('limited')
  jest.mocked(readContacts).mockResolvedValue([{ id: '1', name: '엄마', phoneNumbers: [{ number: '010-1234-5678' }] }])
})

test('a mode shows only once it is saved, then comes first, and held letters are fetched', async () => {
  const saving = lateAnswer()
  const { writes, cache } = await openPage(<ReceiveSetting />, { 'PATCH /me': saving.wait })
  cache.setQueryData(['memorials'], [])
  await press(/^모두/, 'radio')
  expect(getToast()?.message).toBe('지금 모두에게 받는 걸로 설정돼 있어요')
  await press(/^받지/, 'radio')
  // The save of 'none' is still waiting here, so this press must be dropped: one PATCH goes out,
  // not two.
  await press(/^인연으로/, 'radio')
  chosen(/^모두/)
  saving.give({ user: { ...user, receivePref: 'none' } })
  await settle()
  expect(screen.getAllByRole('radio')[0]).toBe(chosen(/^받지/))
  expect(writes()).toEqual([['PATCH /me', { receivePref: 'none' }]])
  expect(cache.getQueryState(['memorials'])?.isInvalidated).toBe(true)
})

test('contacts are uploaded before their mode is saved, and alone when it holds already', async () => {
  const synced = { user: { ...user, contactsSyncedAt: new Date().toISOString() } }
  const answers = { [SYNC]: synced, 'PATCH /me': { user: { ...synced.user, receivePref: 'contacts' } } }
  const { writes } = await openPage(<ReceiveSetting />, answers)
  await press(/^내 연락처/, 'radio')
  expect(screen.getByText('마지막 동기화 · 방금 전')).toBeOnTheScreen()
  await press('다시 동기화')
  expect(getToast()?.message).toBe('연락처를 다시 동기화했어요')
  // 010-1234-5678 loses its hyphens before it is hashed. The same upload is expected twice, since
  // the second press only syncs again and saves no mode.
  const upload = [SYNC, { hashes: ['#01012345678'] }]
  expect(writes()).toEqual([upload, ['PATCH /me', { receivePref: 'contacts' }], upload])
})

test.each([
  ['none', '권한 필요', []],
  [
    'all',
    '실패',
    [
      [SYNC, {}],
      ['POST /diagnostics/contacts-sync', { step: 'upload', contactCount: 1 }],
    ],
  ],
] as const)('with access to %s and no upload, the mode stays and the alert is %s', async (access, title, sent) => {
  jest.mocked(askForContacts).mockResolvedValue(access)
  const { writes } = await openPage(<ReceiveSetting />, {})
  await press(/^내 연락처/, 'radio')
  chosen(/^모두/)
  expect(useSheetAlertStore.getState().current?.title).toBe(title)
  // Array lengths must agree, so the empty list proves that a refused permission sends nothing,
  // while `{}` accepts whatever hashes the upload held.
  expect(writes()).toMatchObject(sent)
})

test('blocked senders that could not be loaded do not read as none', async () => {
  const answers: Record<string, unknown> = {}
  await openPage(<ReceiveSetting />, answers)
  expect(screen.queryByText(/없어요$/)).toBeNull()
  answers['GET /blocks'] = { blocks: [{ id: 'b' }] }
  await press('불러오지 못했어요 · 다시 시도')
  expect(screen.getByText(/한 명 있어요$/)).toBeOnTheScreen()
})
