/*
 * Checks the rows of the last room against scripted answers: that a failed closing leaves the room
 * open, and what the alive check reads in each state.
 */
import { screen } from '@testing-library/react-native'
import { openPage, press } from '@/components/legacy/room/testing'
import type { User } from '@/domain/records/user'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { LastRoomRows } from './LastRoomRows'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')

const OPEN = { enabled: true, open: true, blocked: false, hasAfterLetters: true }

test('the room stays open when closing it fails, and says so', async () => {
  // Closing has no answer yet, and so it fails. The same object is given one further down, which
  // the second try then finds.
  const answers: Record<string, unknown> = { 'GET /me/last-room': OPEN }
  await openPage(<LastRoomRows />, answers)
  await press('마지막 방 닫기')
  await press('닫기')
  expect(getToast()?.message).toMatch('닫지 못했어요')

  answers['PUT /me/last-room'] = { ...OPEN, open: false }
  await press('마지막 방 닫기')
  await press('닫기')
  expect(screen.getByText('다시 열기')).toBeOnTheScreen()
  expect(screen.queryByText('유언장')).toBeNull()
})

test.each([
  ['active', [], '확인인 지정 전'],
  ['active', [{ id: 'g' }], /^29일 23:59:5\d 남음$/],
  ['verifying', [{ id: 'g' }], '무응답 감지'],
])('the alive check, %s and with the guardians %j, reads %s', async (state, guardians, text) => {
  useAuthStore.setState({ user: { guardians } as User })
  // Counted from this moment, 30 days have just begun to run down, so the chip reads 29 days and
  // 23:59:5x; the pattern leaves the last digit free for the seconds that pass.
  const status = { state, aliveCheckDays: 30, aliveBaseAt: new Date().toISOString(), events: [] }
  await openPage(<LastRoomRows />, { 'GET /me/last-room': OPEN, 'GET /trigger/status': { status } })
  expect(screen.getByText(text)).toBeOnTheScreen()
})
