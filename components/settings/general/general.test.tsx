/*
 * Runs the general settings page against prepared server answers and checks what the user sees,
 * what is sent and what stays in the stores. The first tests cover consent to letter reading and
 * its failures, then the biometric lock on three kinds of phone. The last group writes unfinished
 * letters to the device, signs out and checks that they are saved, kept or given up as the user
 * chose. Stores are shared between tests, so the tests set the state they depend on before opening
 * the page.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { lateAnswer, openPage, person, press, settle } from '@/components/legacy/room/testing'
import { hasBiometrics } from '@/device/security/authentication'
import { documents } from '@/device/storage/documents'
import type { User } from '@/domain/records/account/user'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { encodeAutosave } from '@/formats/composeAutosave'
import GeneralSettings from '@/routes/settings/general'
import { noAnswer } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { unfinishedLetters } from '@/stores/letters/composeAutosave'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { getToast } from '@/stores/notices/toast'

// With fake timers the slow-line test can pass a whole minute at once.
jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/security/authentication')
jest.mock('@/components/kit/screens/startAt')

const READING = '뎁이 편지 읽기'
/**
 * Spread into the answers of the tests that look for the reading switch.
 */
const WITH_AGENT = { 'GET /app/features': { agentChat: true } }
const switchOf = (name: string) => screen.getByLabelText(name).props
/**
 * Fires the switch's own event with the wanted value, then lets the requests and renders that
 * follow finish.
 */
async function flip(name: string, isOn: boolean) {
  fireEvent(screen.getByLabelText(name), 'valueChange', isOn)
  await settle()
}

test('the agent reads letters only after a yes in the sheet', async () => {
  const { writes } = await openPage(<GeneralSettings />, {
    ...WITH_AGENT,
    'GET /me/agent-settings': { readLetters: false },
    'PUT /me/agent-settings': { readLetters: true },
  })
  await flip(READING, true)
  await press('취소')
  // Cancelling must leave the switch off and send nothing at all, not even a write of false.
  expect([switchOf(READING).on, writes()]).toEqual([false, []])
  await flip(READING, true)
  await press('허용')
  expect([switchOf(READING).on, writes()]).toEqual([true, [['PUT /me/agent-settings', { readLetters: true }]]])
})

test('it is never said that the agent reads nothing while it may: after a failed load, or a failed save', async () => {
  // The setting has no answer at first, so its load fails. The object is kept in a variable
  // because an answer is added to it while the page is open.
  const answers: Record<string, unknown> = { ...WITH_AGENT }
  await openPage(<GeneralSettings />, answers)
  expect([screen.queryByText(/^꺼짐/), switchOf(READING).enabled]).toEqual([null, false])
  answers['GET /me/agent-settings'] = { readLetters: true }
  await press('불러오지 못했어요 · 다시 시도')
  // There is still no answer for the PUT, so this save fails and the switch has to return to on.
  await flip(READING, false)
  expect([screen.queryByText(/^꺼짐/), switchOf(READING).on, getToast()?.variant]).toEqual([null, true, 'error'])
})

// The third column is the title of the expected alert. Where it is undefined the lock goes on, so
// !alert gives the expected state of both switches: true for the first row, false for the other
// two.
test.each([
  ['knows its user', async () => true, undefined],
  ['knows nobody', async () => false, '등록이 필요해요'],
  ['cannot tell', () => Promise.reject(new Error()), '확인 실패'],
])('the lock on a phone that %s', async (_, answer, alert) => {
  // An earlier row may have switched the lock on or left an alert, so both stores are set back
  // first.
  useLockStore.setState({ biometricEnabled: false })
  useSheetAlertStore.setState(useSheetAlertStore.getInitialState())
  jest.mocked(hasBiometrics).mockImplementation(answer)
  await openPage(<GeneralSettings />, {})
  await flip('생체 인증 잠금', true)
  expect(useSheetAlertStore.getState().current?.title).toBe(alert)
  expect([switchOf('생체 인증 잠금').on, switchOf('자동 잠금').enabled]).toEqual([!alert, !alert])
})

describe('signing out with unfinished letters on the phone', () => {
  const recipients = [person('지수')]
  // A letter that already exists on the server and has a delivery day.
  const dated = { id: 'a', recipients, deliveryMode: 'scheduled_share', scheduledAt: '2030-01-01T00:00:00Z' }
  // The first is a new letter without an id. The second is an edit of the dated letter, with its
  // earlier text kept in draftBefore.
  const letters = [
    { draft: { body: '새 편지', recipients }, side: {} },
    { draft: { ...dated, body: '고치던 편지' }, side: { draftBefore: { ...dated, body: '생일 축하해' } } },
  ]
  // Sorted, so the comparison doesn't depend on the order in which the letters are found.
  const titles = () =>
    unfinishedLetters()
      .map(({ draft }) => draft.body)
      .sort()

  async function signOut(answers: Record<string, unknown>) {
    useSheetAlertStore.setState(useSheetAlertStore.getInitialState())
    useAuthStore.setState({ token: 'token', user: { id: 'me' } as User })
    // Place 0 goes to compose-autosave.json and place 1 to compose-autosave-2.json; the place also
    // serves as savedAt, which gives the two different times.
    letters.forEach(({ draft, side }, place) => {
      const saved = encodeAutosave({ userId: 'me', savedAt: place, draft: draft as ComposeDraft, side })
      documents.write(`compose-autosave${place ? '-2' : ''}.json`, saved)
    })
    const { writes } = await openPage(<GeneralSettings />, { 'GET /messages/a': { message: dated }, ...answers })
    await press('로그아웃')
    // With the sheet open, two buttons bear this name: the page's own and the sheet's confirm
    // button. The sheet is rendered later, so the last match confirms.
    fireEvent.press(screen.getAllByRole('button', { name: '로그아웃' }).slice(-1)[0] ?? screen.root)
    await settle()
    return writes
  }

  test('puts them among the drafts, and leaves a letter that has its day as it was', async () => {
    const writes = await signOut({ 'POST /messages': { message: { id: 'new' } } })
    const saved = writes().slice(0, 2)
    expect(saved).toMatchObject([
      ['POST /messages', { body: '새 편지' }],
      ['POST /messages', { body: '고치던 편지' }],
    ])
    // The edit is posted as a letter of its own without a day, so the scheduled letter isn't
    // overwritten by unfinished text.
    for (const [, letter] of saved) expect(letter).not.toHaveProperty('scheduledAt')
    expect([useAuthStore.getState().token, useSheetAlertStore.getState().current]).toEqual([null, null])
  })

  test('asks where they can’t be saved, and loses nothing unless the user agrees', async () => {
    // The saves fail, so the sign-out must stop at a question with the token still there.
    await signOut({ 'POST /messages': noAnswer })
    const { current } = useSheetAlertStore.getState()
    expect([current?.title, useAuthStore.getState().token]).toEqual(['쓰다 만 편지가 있어요', 'token'])
    expect(titles()).toEqual(['고치던 편지', '새 편지'])
    // The last button agrees to the loss; only then may the token and the autosave file go.
    current?.buttons.at(-1)?.onPress?.()
    await settle()
    expect([useAuthStore.getState().token, documents.read('compose-autosave.json')]).toEqual([null, null])
  })
  test('asks on a slow line how long to wait, and meanwhile goes on saving each letter once', async () => {
    // Both answers are held back until the test gives them, which lets it look at the page between
    // the steps.
    const saved = lateAnswer()
    const logout = lateAnswer()
    const writes = await signOut({ 'POST /messages': saved.wait, 'POST /auth/logout': logout.wait })
    const current = () => useSheetAlertStore.getState().current
    // Nothing is asked right away; the question comes only after time has passed without an
    // answer.
    expect(current()).toBeNull()
    await act(() => jest.advanceTimersByTimeAsync(60_000))
    expect([current()?.title, useAuthStore.getState().token]).toEqual(['쓰다 만 편지를 저장하고 있어요', 'token'])
    // The second button is pressed while the saves are still open, and they are answered
    // afterwards.
    current()?.buttons[1]?.onPress?.()
    saved.give({ message: { id: 'new' } })
    await settle()
    expect(screen.getByText('로그아웃하고 있어요…')).toBeOnTheScreen()
    logout.give({})
    await settle()
    // Two letters must make exactly two posts, so waiting on must not have sent one of them again.
    expect(writes().filter(([call]) => call === 'POST /messages')).toHaveLength(letters.length)
    expect(useAuthStore.getState().token).toBeNull()
  })
})
