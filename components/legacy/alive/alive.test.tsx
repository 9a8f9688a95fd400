/*
 * Runs the alive check page, the status page and the home card against canned server answers and a
 * stopped clock. Each test opens a page through `open`, which resets clock, stores and mocks, then
 * presses by label and looks at the texts, the requests sent or the stores. Time moves only by
 * fake timers, so cheers, sweeps and countdowns are stepped through exactly. The last test calls
 * the layout functions directly.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { AppState } from 'react-native'
import { VeluFillBackdrop } from '@/components/kit/liquid/VeluFillBackdrop'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { lateAnswer, openPage, press, settle } from '@/components/legacy/room/testing'
import type { User } from '@/domain/records/account/user'
import { DAY_MS } from '@/domain/time/calendarDay'
import AliveCheckScreen from '@/routes/trigger/alive'
import TriggerStatusScreen from '@/routes/trigger/status'
import { useAuthStore } from '@/stores/account/auth'
import { useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { showToast } from '@/stores/notices/toast'
import { aliveStepsGap, countPlace } from './aliveLayout'
import { StillHereCard } from './StillHereCard'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/components/kit/screens/startAt')
// Draws nothing, yet stays in the tree, so `liquid` can read the props it was given.
jest.mock('@/components/kit/liquid/VeluFillBackdrop', () => ({ VeluFillBackdrop: () => null }))
jest.mock('@/stores/notices/toast', () => ({ ...jest.requireActual('@/stores/notices/toast'), showToast: jest.fn() }))
jest.mock('expo-router', () => ({ useLocalSearchParams: () => ({}) }))

/**
 * Without a zone the text is read as local time, so it is noon wherever the tests run.
 */
const NOON = new Date('2026-03-10T12:00').getTime()
const daysAgo = (days: number) => new Date(NOON - days * DAY_MS).toISOString()
const ANSWER = '😊 저 잘 지내요!'
/**
 * The grant of 3 ml fits the 10 points that `open` gives the user: 13 in total.
 */
const ANSWERED = { 'POST /trigger/alive': { lastAliveAt: daysAgo(0), grantedMl: 3, veluTotal: 13 } }

/**
 * The async form also lets promises settle between timers, which the requests need.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const liquid = () => screen.UNSAFE_getByType(VeluFillBackdrop).props
const shownMl = () => screen.UNSAFE_getByType(OdometerText).props.value

/**
 * `fields` override a status of 60 days, last answered 20 days ago; null leaves the status request
 * without an answer. `more` adds answers to other requests, and a request that isn't listed fails.
 */
async function open(fields: object | null, more: Record<string, unknown> = {}, element = <AliveCheckScreen />) {
  jest.setSystemTime(NOON)
  jest.clearAllMocks()
  useSheetAlertStore.setState({ current: null, queue: [] })
  AppState.currentState = 'active'
  useAuthStore.setState({ user: { name: '나', narrationPoints: 10, guardians: [{ id: 'g' }] } as User })
  const status = { state: 'active', aliveCheckDays: 60, lastAliveAt: daysAgo(20), events: [], ...fields }
  const page = await openPage(element, { ...(fields && { 'GET /trigger/status': { status } }), ...more })
  // The mocked backdrop can't report that it has filled, so it is done here for each one on the
  // page.
  for (const { props } of screen.UNSAFE_queryAllByType(VeluFillBackdrop)) act(() => props.onFilled())
  return page
}

// The order is checked by time: no ml at first, the ml after 2.5 s, the liquid's new level a
// second later with the balance still at 10, and 13 only after two seconds more.
test('an answer is cheered, then its ml are told, the liquid rises, and last the balance rolls', async () => {
  await open({}, ANSWERED)
  await press(ANSWER)
  expect(screen.queryByText(/차올랐어요/)).toBeNull()
  await pass(2500)
  expect(screen.getByText('벨루 3ml가 차올랐어요')).toBeOnTheScreen()
  await pass(1000)
  expect([liquid().targetPct, shownMl()]).toEqual([68, 10])
  await pass(2000)
  expect(shownMl()).toBe(13)
})

// No answer is given for the POST, so it fails. 20 of 60 days have gone and some seconds more,
// which leaves 39 whole days.
test('a failed answer takes the countdown back and can be given again', async () => {
  await open({})
  await press(ANSWER)
  await pass(2000)
  expect(screen.getByText('39')).toBeOnTheScreen()
  expect(screen.getByRole('button', { name: ANSWER })).toBeOnTheScreen()
})

// 120 days counted from yesterday leave 119. On the alive page a little of that has already run,
// so its whole days read 118.
test('after the word of a guardian the longer wait is explained, and an answer begins the usual one', async () => {
  const status = { waitDays: 120, lastAliveAt: null, aliveBaseAt: daysAgo(1) }
  const shown = (text: string | RegExp) => expect(screen.getByText(text)).toBeOnTheScreen()
  await open(status, {}, <TriggerStatusScreen />)
  for (const text of ['119일 남음', /60일\(이번에는 120일\)/, /^120일 동안 안부가 없으면/]) shown(text)
  screen.unmount()

  // The reply is held back, so 59 shows that the page counts from the press and with the usual 60
  // days before the server has spoken.
  const answer = lateAnswer()
  await open(status, { 'POST /trigger/alive': answer.wait })
  for (const text of ['118', /^120일 동안 안부가 없으면/]) shown(text)
  await press(ANSWER)
  shown('59')
})

// The last two columns are the number of toasts and the points afterwards: a failure gives one
// toast and leaves 10, a success gives none and makes 13.
test.each([
  ['is told of a failure', {}, 1, 10],
  ['gets the ml', ANSWERED, 0, 13],
])('whoever leaves during the cheer %s all the same', async (_, answers, toasts, ml) => {
  await open({}, answers)
  // Fired directly and not through `press`, so that the page is gone before the request has
  // settled.
  fireEvent.press(screen.getByRole('button', { name: ANSWER }))
  screen.unmount()
  await pass(3000)
  expect(showToast).toHaveBeenCalledTimes(toasts)
  expect(useAuthStore.getState().user?.narrationPoints).toBe(ml)
})

// `sent` counts the writes. In the third row today's answer doesn't block another, because the 60
// days run from `aliveBaseAt` and are used up. In the second the press only leaves the page.
test.each([
  ['without a status', null, ANSWER, 1],
  ['when answered today', { lastAliveAt: daysAgo(0) }, '내일 또 확인해 주세요', 0],
  ['when the time is up all the same', { lastAliveAt: daysAgo(0), aliveBaseAt: daysAgo(60) }, ANSWER, 1],
  ['while guardians are asked', { lastAliveAt: daysAgo(0), state: 'verifying' }, ANSWER, 1],
])('the button %s', async (_, status, label, sent) => {
  const { writes } = await open(status)
  expect(screen.queryAllByText('다음 안부까지')).toHaveLength(status ? 1 : 0)
  await press(label)
  expect(writes()).toHaveLength(sent)
})

// Each row is another way to answer while the state is "confirmed"; all must ask before they
// write.
test.each<[string, () => ReactElement, string | RegExp]>([
  ['at home and where something is left', () => <StillHereCard />, '지금 응답해서 되돌리기'],
  ['on the status page', () => <TriggerStatusScreen />, '지금 생존 확인하기'],
  ['by a cancellation', () => <TriggerStatusScreen />, /트리거 취소/],
  ['by the daily answer', () => <AliveCheckScreen />, ANSWER],
])('who is taken for dead by others says first that it is really them, %s', async (_, page, label) => {
  const { writes } = await open({ state: 'confirmed' }, {}, page())
  await press(label)
  expect(writes()).toEqual([])
  // The last button of the alert is the one that confirms. `void` drops its result, so `act` gets
  // a plain synchronous callback.
  act(() => void useSheetAlertStore.getState().current?.buttons.at(-1)?.onPress?.())
  await settle()
  expect(writes()).toHaveLength(1)
})

// The pattern fits the wording of both stages, and the text after it tells them apart. With 60
// days, 59 shows no card, 61 the announcement and 64 the question under way.
test('who stays silent for too long spares their family the question with one press at home', async () => {
  const answers = { 'POST /trigger/alive': { ...ANSWERED['POST /trigger/alive'], lastAliveAt: daysAgo(0) } }
  const card = async (lastAliveAt: string, more = {}) => {
    const { writes } = await open({ lastAliveAt, ...more }, answers, <StillHereCard />)
    return { writes, text: screen.queryByText(/믿는 사람에게 안부를/)?.props.children }
  }
  expect((await card(daysAgo(59))).text).toBeUndefined()
  // A guardian has said that they are well, which gives them as many days again.
  expect((await card(daysAgo(61), { waitDays: 120 })).text).toBeUndefined()
  expect((await card(daysAgo(64))).text).toMatch('여쭙고 있어요')
  // Opened last on purpose: the press below needs this card on the screen.
  const { writes, text } = await card(daysAgo(61))
  expect(text).toMatch('답이 없으면')
  await press('잘 지내고 있어요')
  expect(writes()).toHaveLength(1)
})

// Neither the answer nor the change of period is offered any more; the close button alone remains.
test('after the release there is nothing to answer', async () => {
  await open({ state: 'released' })
  expect(screen.getAllByRole('button')).toEqual([screen.getByLabelText('닫기')])
})

test('the gauge snaps to tens, and a period that could not be saved stays chosen', async () => {
  const { writes } = await open({})
  await press(/확인 주기 바꾸기/)
  const gauge = screen.getByRole('slider')
  // Less the thumb's 40 the bar is 870 wide, which makes 10 for each of the 87 days between 3 and
  // 90.
  fireEvent(gauge, 'layout', { nativeEvent: { layout: { width: 870 + 40, height: 40 } } })
  // Page and local position are equal, so the view begins at 0 and the bar at 20, the offset used
  // in `chosenAt`.
  fireEvent(gauge, 'responderGrant', { nativeEvent: { pageX: 20, locationX: 20 } })
  const chosenAt = (days: number) => {
    fireEvent(gauge, 'responderMove', { nativeEvent: { pageX: 20 + (days - 3) * 10 } })
    return gauge.props['aria-valuenow']
  }
  expect([-9, 200, 9.2, 9.4, 10.6, 10.8].map(chosenAt)).toEqual([3, 90, 9, 10, 10, 11])
  await settle()
  await press('11일마다 확인할게요')
  // The first save fails for want of an answer. That the same button can be pressed again shows
  // that the sheet stayed open with 11 chosen.
  await press('11일마다 확인할게요')
  expect(writes()).toEqual(Array(2).fill(['PUT /trigger/period', { days: 11 }]))
  expect(showToast).toHaveBeenCalledWith(expect.stringMatching('주기를 바꾸지 못했어요'), 'error', 3600)
})

// The count is 200 high. Above a button at 400 it ends at 386, 14 short of it. At 274 it goes no
// higher than 80 and shrinks to 180, which ends at 260 and keeps the same 14.
test('on a short screen the gap shrinks first, then the countdown moves up, then it shrinks', () => {
  expect([956, 891, 640].map(height => aliveStepsGap(height, 34, 114, 226, 100))).toEqual([108, 78, 40])
  expect([600, 400, 274].map(buttonTop => countPlace(1000, 10, buttonTop, 200))).toEqual([
    { top: 290, scale: 1 },
    { top: 186, scale: 1 },
    { top: 80, scale: 0.9 },
  ])
})
