/*
 * Renders the profile card and two of the menus against canned server answers and checks the texts
 * a user would read. Each test hands openPage a map from request to answer; a request left out of
 * the map, or answered late, stands for data that is not there yet or a call that fails. Device
 * updates and the restart are mocked, so the update tests count calls instead of changing
 * anything. Stores outlive a single test, so tests that depend on their content set it first.
 */
import { screen } from '@testing-library/react-native'
import { lateAnswer, openPage, press, settle } from '@/components/legacy/room/testing'
import { LastRoomMenu } from '@/components/me/menus/LastRoomMenu'
import { UpdateMenu } from '@/components/me/menus/UpdateMenu'
import { downloadUpdate, isUpdateAvailable, isUpdateWaiting } from '@/device/system/updates'
import { fromService, received } from '@/domain/mailbox/testing'
import type { User } from '@/domain/records/account/user'
import { restartForUpdate } from '@/services/restart'
import { useAuthStore } from '@/stores/account/auth'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'
import { ProfileCard } from './ProfileCard'

// LastRoomMenu calls onClosed from a 250 ms timer, so time has to be under the tests' control for
// that call to be seen.
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/updates')
// Only the restart is replaced; the rest of the module stays real.
jest.mock('@/services/restart', () => ({
  ...jest.requireActual('@/services/restart'),
  restartForUpdate: jest.fn(),
}))
jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  // Without a navigator there is no focus event, so the effect runs on mount and again if the
  // callback changes. React is required inside because jest lifts this factory above the imports.
  useFocusEffect: (effect: () => void) => require('react').useEffect(effect, [effect]),
}))

test('letters are counted as in the mailbox: a delivered age letter is sent, a draft is nowhere', async () => {
  // The status doubles as the id, so a list may hold each status only once.
  const letter = (status: string, more = {}) => ({ id: status, status, recipients: [], attachments: [], ...more })
  const messages = [
    letter('sent', { deliveryMode: 'age' }),
    letter('scheduled', { deliveryMode: 'after_death' }),
    letter('draft'),
  ]
  // Memorials get no answer here, which is why the received figure is still dots below.
  await openPage(<ProfileCard />, { 'GET /messages': { messages } })
  for (const count of ['받은 ···', '보낸 1', '보낼 1']) expect(screen.getByText(count)).toBeOnTheScreen()
})

test('received letters are counted once those from the service are known too', async () => {
  const { wait, give } = lateAnswer()
  await openPage(<ProfileCard />, {
    'GET /memorials': { memorials: [received('m', 1, {})] },
    'GET /system-letters': wait,
  })
  // The memorial alone would give 1, but dots must stay while the service letters are unknown.
  expect(screen.getByText('받은 ···')).toBeOnTheScreen()
  give({ systemLetters: [fromService('w', 1)] })
  await settle()
  expect(screen.getByText('받은 2')).toBeOnTheScreen()
})

describe('the last room', () => {
  const OPEN = { enabled: true, open: true, blocked: false, hasAfterLetters: true }
  const onClosed = jest.fn()
  const menu = <LastRoomMenu onOpened={() => {}} onClosed={onClosed} />

  test('stays open when closing it fails, and says so', async () => {
    // The same object is changed further down. It has no answer for the PUT yet, so the first
    // attempt to close fails.
    const answers: Record<string, unknown> = { 'GET /me/last-room': OPEN }
    await openPage(menu, answers)
    expect(screen.getByRole('button', { name: /^유언장/ })).toHaveTextContent(/···/) // not "작성 전": nobody knows
    await press('마지막 방 닫기')
    await press('닫기')
    expect(getToast()?.message).toMatch('닫지 못했어요')

    // With this answer in place the second attempt succeeds and the closed room shows its single
    // row.
    answers['PUT /me/last-room'] = { ...OPEN, open: false }
    await press('마지막 방 닫기')
    await press('닫기')
    expect(screen.getByText('다시 열기')).toBeOnTheScreen()
    expect(screen.queryByText('유언장')).toBeNull()
    // Once in total: the failed attempt must not have called it.
    expect(onClosed).toHaveBeenCalledTimes(1)
  })

  // The countdown starts from now with 30 days, so a moment later it reads just under that: 29
  // days, 23 hours and fifty-odd minutes. The null state leaves the status unanswered, and the row
  // falls back to the plain period.
  test.each([
    ['active', [], '확인인 지정 전'],
    ['active', [{ id: 'g' }], /^29일 23:5\d:\d\d 남음$/],
    ['verifying', [], '무응답 감지'],
    [null, [], '60일'],
  ])('the alive check, %s and with the guardians %j, reads %s', async (state, guardians, text) => {
    useAuthStore.setState({ user: { guardians } as User })
    const status = { state, aliveCheckDays: 30, aliveBaseAt: new Date().toISOString(), events: [] }
    // Spreading null adds nothing, so that case has no status answer at all.
    await openPage(menu, { 'GET /me/last-room': OPEN, ...(state && { 'GET /trigger/status': { status } }) })
    expect(screen.getByText(text)).toBeOnTheScreen()
  })
})

// The columns are: an update already downloaded, the result of the check, the expected number of
// downloads and restarts, and the title of the expected alert.
test.each([
  ['nothing new', false, async () => false, [0, 0], '업데이트 확인'],
  ['new code', false, async () => true, [1, 1], undefined],
  ['code that was downloaded before', true, async () => false, [0, 1], undefined],
  ['no answer', false, () => Promise.reject(new Error('offline')), [0, 0], '업데이트 확인 실패'],
])('the update row with %s', async (_, isWaiting, check, downloadsAndRestarts, alert) => {
  useSheetAlertStore.setState(useSheetAlertStore.getInitialState())
  // mockClear returns the mock itself, so this both resets the counts left by the previous row and
  // keeps the two functions for the check below.
  const steps = [jest.mocked(downloadUpdate).mockClear(), jest.mocked(restartForUpdate).mockClear()]
  jest.mocked(isUpdateWaiting).mockReturnValue(isWaiting)
  jest.mocked(isUpdateAvailable).mockImplementation(check)
  await openPage(<UpdateMenu isDeveloper={false} />, {})
  // The rows that expect an alert are those where no update is found, so the alert column also
  // tells which label the row carries.
  await press(alert ? 'OTA 최신 상태예요' : 'OTA 업데이트가 있어요')
  expect(steps.map(step => step.mock.calls.length)).toEqual(downloadsAndRestarts)
  expect(useSheetAlertStore.getState().current?.title).toBe(alert)
})
