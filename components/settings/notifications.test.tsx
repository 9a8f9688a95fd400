/*
 * Runs the notification settings page against prepared answers and reads its four switches as a
 * list of booleans. The tests cover the master switch, two overlapping changes of which the first
 * fails, a reload that fails, and a permission changed outside the app. Device permission is
 * mocked and granted before each test unless a test changes it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { AppState } from 'react-native'
import { lateAnswer, openPage, press, settle } from '@/components/legacy/room/testing'
import { notificationPermission } from '@/device/system/notifications'
import NotificationSettings from '@/routes/settings/notifications'
import { refusal } from '@/services/testing'
import { getToast } from '@/stores/notices/toast'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/notifications')

const GET = 'GET /me/notification-prefs'
const PATCH = 'PATCH /me/notification-prefs'
const item = (key: string, more = {}) => ({ key, label: key, desc: '', enabled: true, ...more })
/**
 * The first argument overrides fields of the whole answer, the second those of '읽음' alone. '안부' is
 * marked as required.
 */
const prefs = (more = {}, b = {}) => ({
  sections: [{ title: '편지', items: [item('도착'), item('읽음', b), item('안부', { required: true })] }],
  ...more,
})
/**
 * The order is fixed: master, '도착', '읽음', '안부'. The expected lists below rely on it.
 */
const switches = () => ['알림 전체', '도착', '읽음', '안부'].map(name => screen.getByLabelText(name).props.on)
async function flip(name: string, isOn: boolean) {
  fireEvent(screen.getByLabelText(name), 'valueChange', isOn)
  await settle()
}
const permit = (status: 'granted' | 'denied') =>
  jest.mocked(notificationPermission).mockResolvedValue({ status, canAskAgain: false })
beforeEach(() => permit('granted'))

test('the master switch silences all but what is required, and gives each its own choice back', async () => {
  // The answer to the PATCH turns only master off and keeps each item's own value, so '읽음' must
  // still be off when master comes back.
  const answers = { [GET]: prefs({}, { enabled: false }), [PATCH]: prefs({ master: false }, { enabled: false }) }
  const { writes } = await openPage(<NotificationSettings />, answers)
  await flip('알림 전체', false)
  // '안부' stays on because it is required.
  expect(switches()).toEqual([false, false, false, true])
  expect(getToast()?.message).toBe('꼭 필요한 알림 외에는 모두 껐어요')
  answers[PATCH] = answers[GET]
  await flip('알림 전체', true)
  expect(switches()).toEqual([true, true, false, true])
  expect(writes()[0]).toEqual([PATCH, { key: 'all', enabled: false }])
})

test.each([
  ['fails too', refusal(503, 'busy'), true],
  ['is saved', prefs({}, { enabled: false }), false],
])('a failure takes back only its own change, when the next one %s', async (_, second, isSecondOn) => {
  const late = [lateAnswer(), lateAnswer()]
  // Requests take from this copy, so late[0] and late[1] still name the first and second request
  // after the copy is used up.
  const unasked = [...late]
  const { writes } = await openPage(<NotificationSettings />, {
    [GET]: prefs(),
    [PATCH]: () => unasked.shift()?.wait(),
  })
  await flip('도착', false)
  await flip('읽음', false)
  // Both changes show at once, but only one write has gone out: the second waits for the first to
  // be answered.
  expect([switches(), writes().length]).toEqual([[true, false, false, true], 1])
  late[0]?.give(refusal(503, 'busy'))
  await settle()
  // '도착' returns to on, while '읽음' keeps showing the change that is still waiting.
  expect([switches(), getToast()?.variant]).toEqual([[true, true, false, true], 'error'])
  late[1]?.give(second)
  await settle()
  // '읽음' ends on if its own save fails as well, and off if it succeeds.
  expect(switches()).toEqual([true, true, isSecondOn, true])
})

test('the switches stay when a later load fails', async () => {
  const answers: Record<string, unknown> = { [GET]: prefs({}, { enabled: false }) }
  const { cache } = await openPage(<NotificationSettings />, answers)
  answers[GET] = refusal(503, 'busy')
  // Makes the loaded settings stale, so they are fetched again and meet the refusal.
  await act(() => cache.invalidateQueries())
  expect(switches()).toEqual([true, true, false, true])
})

test('a failed load offers another try, and the return from the phone’s settings is noticed', async () => {
  // Forgets the listeners registered by earlier tests, so turn calls only those added from here
  // on.
  const listeners = jest.mocked(AppState.addEventListener).mockClear()
  const turn = (currentState: 'active' | 'background') =>
    act(async () => {
      // The state is set before the listeners run, so code that reads AppState and code that takes
      // the argument see the same value.
      Object.assign(AppState, { currentState })
      for (const [, listener] of listeners.mock.calls) listener(currentState)
    })
  await turn('active')
  permit('denied')
  const answers: Record<string, unknown> = {}
  await openPage(<NotificationSettings />, answers)
  answers[GET] = prefs()
  await press('불러오지 못했어요 · 다시 시도')
  expect(switches()).toEqual([true, true, true, true])
  expect(screen.getByText('기기에서 알림이 꺼져 있어요')).toBeOnTheScreen()
  await turn('background')
  // The permission changes while the app is in the background, so only the return to active can
  // make the notice go away.
  permit('granted')
  await turn('active')
  expect(screen.queryByText('기기에서 알림이 꺼져 있어요')).toBeNull()
})
