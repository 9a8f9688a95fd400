/*
 * Runs the diary tab as a user would, with faked answers in place of the server. Each test opens
 * the page with the shared answers, presses and types, then looks at the screen, the toast and the
 * list of writes. The order counts: an answer has to be changed before the press that asks for it.
 * Time is faked, so what comes late shows only once a test lets it settle.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { useEffect } from 'react'
import { AppState, Modal, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { RETRY_TEXT } from '@/components/kit/states/RetryCard'
import { lateAnswer, openPage, press, settle } from '@/components/legacy/room/testing'
import { type PageScroll, usePageScroll } from '@/components/people/page/pageScroll'
import type { User } from '@/domain/records/account/user'
import { refusal } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { getToast } from '@/stores/notices/toast'
import { endApp } from '@/stores/testing'
import { ProfileDiaryTab } from './ProfileDiaryTab'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
AppState.currentState = 'active'

/**
 * PICTURES has a key for each Weather and none for 'hail', so this entry carries a weather that
 * the app does not know.
 */
const ENTRY = { id: 'e1', day: '2025-03-05', body: '봄비가 왔다', weather: 'hail' }
const SEOUL = {
  short: '서울',
  regions: [
    { code: '1', name: '종로구' },
    { code: '2', name: '중구' },
  ],
}
const JEJU = {
  short: '제주',
  regions: [
    { code: '3', name: '제주시' },
    { code: '4', name: '서귀포시' },
  ],
}
const IN_SEOUL = { region: { code: '2', sido: '서울', name: '중구' }, weather: 'sunny' }
const DOWN = refusal(500, 'server_error')

/**
 * Keyed by method and path. Tests change this object in place after open(), since openPage was
 * handed the object itself; assigning a new one at that point would leave the page with the old.
 * It is built anew before each test, so no change leaks into the next.
 */
let answers: Record<string, unknown>
beforeEach(() => {
  answers = {
    'GET /diary': { entries: [ENTRY] },
    'GET /me/weather': IN_SEOUL,
    'GET /weather/regions': { sido: [SEOUL, JEJU] },
  }
})
// Lets timers that are still waiting run out inside act, before the next test begins.
afterEach(() => act(() => jest.advanceTimersByTimeAsync(5000)))

/**
 * The scroll handle of the tab drawn last, kept so that a test can send scroll events to it.
 */
let page: PageScroll
function Tab({ autoWrite }: { autoWrite: boolean }) {
  const scroll = usePageScroll()
  useEffect(() => {
    page = scroll
  }, [scroll])
  return <ProfileDiaryTab autoWrite={autoWrite} scroll={scroll} />
}
const open = (autoWrite = false) => openPage(<Tab autoWrite={autoWrite} />, answers)
const field = () => screen.queryByLabelText('일기')
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('일기'), text)
/**
 * The first line of the message alone, so that tests need not know what follows it.
 */
const toast = () => getToast()?.message.split('\n')[0]

// POST /diary has no answer at first, which makes the first save fail.
test('a new entry is sent trimmed and with the weather; a failure keeps its text', async () => {
  const { writes } = await open()
  await press(/^일기 쓰기/)
  // Trims to an empty string, which does not count as unsaved text, so the button stays off.
  type(' \n')
  expect(screen.getByRole('button', { name: '남기기' })).toBeDisabled()
  type(' 산책했다\n')
  await press('남기기')
  expect([toast(), field()?.props.value]).toEqual(['저장하지 못했어요', ' 산책했다\n'])

  answers['POST /diary'] = { entry: { id: 'e2' } }
  answers['GET /diary'] = { entries: [{ ...ENTRY, id: 'e2', body: '산책했다' }, ENTRY] }
  await press('남기기')
  expect(writes().at(-1)).toEqual(['POST /diary', { body: '산책했다', weather: 'sunny' }])
  expect([field(), getToast()]).toEqual([null, null])
  expect(screen.getByRole('button', { name: '산책했다' })).toBeOnTheScreen()
})

test('a change sends the text alone, and deleting takes a second press', async () => {
  answers['PATCH /diary/e1'] = { entry: ENTRY }
  const { writes } = await open()
  await press(ENTRY.body)
  expect(screen.getByText('3월 5일 수요일의 일기')).toBeOnTheScreen()
  // Padding alone is no change: trimmed, the text equals the saved body.
  type(` ${ENTRY.body} `)
  expect(screen.getByRole('button', { name: '고치기' })).toBeDisabled()
  // The first press only arms the button. Saving then closes the editor, and the next one starts
  // unarmed, so the single '지우기' further down deletes nothing either.
  await press('지우기')
  type('비가 그쳤다')
  await press('고치기')

  await press(ENTRY.body)
  await press('지우기')
  expect(writes()).toEqual([['PATCH /diary/e1', { body: '비가 그쳤다' }]])
  // A failed delete leaves the button armed, so the next try is again a press on '정말 지울까요?'.
  answers['DELETE /diary/e1'] = DOWN
  await press('정말 지울까요?')
  expect(toast()).toBe('지우지 못했어요')
  Object.assign(answers, { 'DELETE /diary/e1': {}, 'GET /diary': { entries: [] } })
  await press('정말 지울까요?')
  expect(screen.getByText('오늘부터...')).toBeOnTheScreen()
})

test('whoever closes the sheet while writing is asked, and a slip there leads back to the text', async () => {
  const { writes } = await open()
  // Asks whichever modal is visible to close. The first slip leads from the editor to the
  // question, the second back to the text, the third to the question again, where '저장' saves.
  const slip = async () => {
    act(() =>
      screen
        .UNSAFE_getAllByType(Modal)
        .find(({ props }) => props.visible)
        ?.props.onRequestClose(),
    )
    await settle()
  }
  await press(/^일기 쓰기/)
  type('긴 하루였다')
  await slip()
  expect([field(), screen.queryByText('저장하시겠습니까?')]).toEqual([null, expect.anything()])
  await slip()
  expect(field()).toHaveDisplayValue('긴 하루였다')

  await slip()
  answers['POST /diary'] = { entry: { ...ENTRY, id: 'e2' } }
  await press('저장')
  await settle()
  expect(writes()).toEqual([['POST /diary', { body: '긴 하루였다', weather: 'sunny' }]])
  expect([field(), screen.queryByText('저장하시겠습니까?')]).toEqual([null, null])
})

test('a line that was being written when the phone ended the app is there again, until it is thrown away', async () => {
  useAuthStore.setState({ user: { id: 'me' } as User })
  await open()
  await press(/^일기 쓰기/)
  type('긴 하루였다')
  await endApp(screen.unmount)

  await open()
  await press(/^일기 쓰기/)
  expect(field()).toHaveDisplayValue('긴 하루였다')
  // Emptying the field is what throws the line away: the editor of the next page starts empty.
  act(() => field()?.props.onChangeText?.(''))
  screen.unmount()
  await open()
  await press(/^일기 쓰기/)
  expect(field()).toHaveDisplayValue('')
})

test('an entry that another device has deleted can be deleted here, too', async () => {
  await open()
  await press(ENTRY.body)
  await press('지우기')
  // The entry is gone either way, so not_found counts as a success: the sheet closes without a
  // toast.
  Object.assign(answers, { 'DELETE /diary/e1': refusal(404, 'not_found'), 'GET /diary': { entries: [] } })
  await press('정말 지울까요?')
  expect([field(), getToast()]).toEqual([null, null])
})

test('a failed load offers another try, and the editor opens by itself only after it, once', async () => {
  answers['GET /diary'] = DOWN
  await open(true)
  await settle()
  // Neither the empty diary's headline nor the editor may show, since a failed load does not say
  // that there are no entries.
  expect([screen.queryByText('오늘부터...'), field()]).toEqual([null, null])
  Object.assign(answers, { 'GET /diary': { entries: [ENTRY] }, 'POST /diary': {} })
  await press(RETRY_TEXT)
  await settle()
  // Throws if there is no field, which proves that the editor opened by itself after the retry.
  // autoWrite stays true, so the check at the end shows that it does not open again.
  type('한 줄')
  await press('남기기')
  await settle()
  expect(field()).toBeNull()
})

test('older days are drawn as one scrolls to them', async () => {
  // Counts back from 5 March 2025, month 2 being March: 0 gives 2025-03-05, and 5 gives day 0 of
  // March, 2025-02-28. UTC on both sides keeps the phone's time zone from shifting the date.
  const dayAt = (days: number) => new Date(Date.UTC(2025, 2, 5 - days)).toISOString().slice(0, 10)
  const entries = Array.from({ length: 100 }, (_, days) => ({
    ...ENTRY,
    id: `${days}`,
    day: dayAt(days),
    body: `#${days}`,
  }))
  answers['GET /diary'] = { entries }
  await open()
  const isShown = () => ['#0', '#99'].map(body => screen.queryByText(body) !== null)
  expect(isShown()).toEqual([true, false])
  // Scrolled to the very end: 300 above the window and 600 in it make up the 900 of content.
  const nativeEvent = { contentSize: { height: 900 }, contentOffset: { y: 300 }, layoutMeasurement: { height: 600 } }
  act(() => page.onScroll({ nativeEvent } as NativeSyntheticEvent<NativeScrollEvent>))
  await settle()
  expect(isShown()).toEqual([true, true])
})

test('a slow list does not empty what is being written', async () => {
  const list = lateAnswer()
  answers['GET /diary'] = list.wait
  await open(true)
  await press(/^일기 쓰기/)
  type('쓰는 중')
  // The list makes the tab ready to open the editor by itself, while one opened by hand is already
  // there and has to keep its text.
  list.give({ entries: [] })
  await settle()
  await settle()
  expect(field()).toHaveDisplayValue('쓰는 중')
})

test('weather that was added while the list was on its way is fetched', async () => {
  // Each request takes the next answer. The first never comes, so the fog can only be from a
  // second request, made because filled is 1.
  const lists = [lateAnswer().wait, () => ({ entries: [{ ...ENTRY, weather: 'fog' }] })]
  Object.assign(answers, { 'GET /diary': () => lists.shift()?.(), 'GET /me/weather': { ...IN_SEOUL, filled: 1 } })
  await open()
  expect(screen.getByText('안개')).toBeOnTheScreen()
})

test('the picker starts on the own district and keeps a choice that was not saved', async () => {
  const { writes } = await open()
  await press(/^오늘은 맑음/)
  expect(screen.getByLabelText('시·군·구')).toHaveAccessibilityValue({ text: '중구' })
  // Moves to the second province and its first district, code 3. PUT has no answer yet, so the
  // first save fails; the second press sends the same code, hence two equal writes.
  fireEvent(screen.getByLabelText('시·도'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } })
  await press('정했어요')
  expect(toast()).toBe('동네를 저장하지 못했어요')

  answers['PUT /me/weather-region'] = {
    region: { code: '3', sido: '제주', name: '제주시' },
    weather: 'hail',
    filled: 0,
  }
  answers['GET /diary'] = { entries: [{ ...ENTRY, weather: 'wind' }] }
  await press('정했어요')
  expect(writes()).toEqual(Array(2).fill(['PUT /me/weather-region', { code: '3' }]))
  expect(screen.queryByText('정했어요')).toBeNull()
  // 'hail' counts as no weather, so the banner names the region over its failure title. The wind
  // can only come from a list fetched after the save.
  for (const text of ['제주 제주시', '오늘 날씨를 불러오지 못했어요', '바람'])
    expect(screen.getByText(text)).toBeOnTheScreen()
})
