/*
 * Checks the signals and trigger texts as plain functions, and three screens as rendered pages.
 * The page tests give openPage a table of replies keyed by method and path, then look at the
 * screen, the toast, the recorded writes or the query cache. Where a test needs a certain user,
 * signIn puts one into the auth store before the page opens.
 */
import { screen } from '@testing-library/react-native'
import { openPage, press } from '@/components/legacy/room/testing'
import type { Guardian, TriggerState, User } from '@/domain/records/account/user'
import { HOUR_MS } from '@/domain/time/calendarDay'
import AliveCheckSetting from '@/routes/settings/alive-check'
import DeathConfirmScreen from '@/routes/settings/death-confirm'
import TriggerStatusScreen from '@/routes/trigger/status'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { signalsOf } from './signals'
import { nextCheckInfo } from './triggerTexts'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/startAt')

const guardian = (approved: boolean): Guardian => ({ id: `${approved}`, name: '지수', phone: '', approved })
const statusOf = (state: TriggerState, more = {}) => ({ 'GET /trigger/status': { status: { state, ...more } } })
const signIn = (fields: Partial<User>) => useAuthStore.setState({ user: { name: '나', ...fields } as User })

// Columns: state, one approval flag per guardian, evidence address, the expected state of each
// card, and the number of alerts. In the last row no guardian has approved, yet the confirmed
// state alone counts as approval, which with the silence and the paper makes 3.
test.each<[TriggerState, boolean[], string | null, (string | null)[], number]>([
  ['active', [], null, ['시작 전', '미설정', '증빙 없음'], 0],
  ['active', [false, false], null, [null, '2명 지정됨', '증빙 없음'], 0],
  ['verifying', [true, false], null, ['무응답 감지', '1명 승인', '증빙 없음'], 2],
  ['confirmed', [], '/paper.png', ['무응답 감지', '승인됨', '증빙 접수됨'], 3],
])('the signals while %s with guardians %j', (state, approvals, deathEvidenceUrl, states, detected) => {
  const signals = signalsOf({
    state,
    guardians: approvals.map(guardian),
    deathEvidenceUrl,
    periodDays: 60,
    waitDays: 60,
  })
  expect(signals.map(signal => signal.state)).toEqual(states)
  expect(signals.filter(({ tone }) => tone === 'alert')).toHaveLength(detected)
})

test.each([
  [60, '60일마다 확인 · 무응답 시 신호'],
  [240, '이번에는 240일 뒤 확인 · 무응답 시 신호'],
])('a wait of %d days reads %s', (waitDays, text) => {
  const [alive] = signalsOf({ state: 'active', guardians: [guardian(false)], periodDays: 60, waitDays })
  expect(alive?.description).toBe(text)
})

// Now is 0, so the hours are the distance itself: 36 hours is 1.5 days and rounds up to 2, -23
// hours rounds up to zero and still counts as today, -24 is exactly one day late.
test.each([
  [36, '2일 남음', false],
  [-23, '오늘까지', false],
  [-24, '1일 지났어요', true],
])('a check due in %d hours reads %s', (hours, text, overdue) => {
  expect(nextCheckInfo(hours * HOUR_MS, 0)).toEqual({ text, overdue })
})

test('an approval that was taken back is in the log, and no longer among the signals', async () => {
  // The store starts with an approved guardian while GET /me answers with one who is not, so 1명
  // 지정됨 shows that the page took up the server's answer.
  signIn({ guardians: [guardian(true)] })
  // Without a zone the string is read as local time, so the log shows 09:05 wherever the test
  // runs.
  const at = new Date('2026-03-04T09:05').toISOString()
  const events = [{ id: 'e', from: 'confirmed', to: 'active', reason: 'guardian_denied', actor: 'guardian:2', at }]
  const me = { user: { name: '나', guardians: [guardian(false)] } }
  await openPage(<DeathConfirmScreen />, { ...statusOf('active', { events }), 'GET /me': me })
  for (const text of ['1명 지정됨', '사망 확인 → 정상', '확인인이 생존 확인 · 확인인', '3월 4일 09:05']) {
    expect(screen.getByText(text)).toBeOnTheScreen()
  }
})

test('a failed answer or cancel is told', async () => {
  // No reply is given for the two writes, which is what makes them fail.
  await openPage(<TriggerStatusScreen />, statusOf('verifying'))
  await press('지금 생존 확인하기')
  expect(getToast()?.message).toMatch('안부를 전하지 못했어요')
  await press(/트리거 취소/)
  expect(getToast()?.message).toMatch('취소하지 못했어요')
})

test('after the release neither is offered', async () => {
  await openPage(<TriggerStatusScreen />, statusOf('released'))
  expect(screen.getByText('전달 시작')).toBeOnTheScreen()
  expect(screen.queryByRole('button', { name: /생존 확인|취소/ })).toBeNull()
})

test('another grace keeps an unusual period, and has the countdown fetched again', async () => {
  signIn({ aliveCheckDays: 45 })
  const { cache, writes } = await openPage(<AliveCheckSetting />, { 'PATCH /me': { user: { name: '나' } } })
  // Puts an entry under the key, as there would otherwise be no query state to find invalidated.
  cache.setQueryData(['trigger'], {})
  expect(screen.getByRole('button', { name: '저장하기' })).toBeDisabled()
  await press(/120시간/, 'radio')
  await press('저장하기')
  expect(writes()).toEqual([['PATCH /me', { aliveCheckDays: 45, graceHours: 120 }]])
  expect(cache.getQueryState(['trigger'])?.isInvalidated).toBe(true)
})
