/*
 * Runs the alert host against the alert store with fake timers, and follows alerts from being
 * raised to the callback of the chosen button. The buttons write their text into a list made anew
 * for each test, which shows what was chosen, how often and in what order. Other sheets exist only
 * as a count of open ones, and the system's alert is a mock, so a test can tell which of the two
 * ways an alert took.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { systemAlert } from '@/device/system/systemAlert'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { type SheetAlertButton, sheetAlert, useSheetAlertStore } from '@/stores/notices/sheetAlert'
import { markSheetClosed, markSheetOpen } from '@/stores/notices/toast'
import { SheetAlertHost } from './SheetAlertHost'

jest.useFakeTimers()
jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/systemAlert')

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const goBack = () => act(() => screen.UNSAFE_getByType(AppModal).props.onRequestClose())

let chosen: string[]
const button = (text: string, style?: SheetAlertButton['style']) => ({ text, style, onPress: () => chosen.push(text) })
const DELETION = [button('취소', 'cancel'), button('삭제', 'destructive')]
const quiet = { ...button('아니에요'), isQuiet: true }

beforeEach(() => {
  chosen = []
  useSheetAlertStore.setState({ current: null, queue: [] })
  render(<SheetAlertHost />)
})

const raise = (title: string, buttons?: SheetAlertButton[]) => act(() => sheetAlert(title, undefined, buttons))

test('alerts come one after the other, and what was chosen runs once its alert has gone', () => {
  raise('지울까요?', DELETION)
  raise('지웠어요')
  wait(500)
  press('삭제')
  // The sheet is still leaving at this point, and a choice may not run before it has gone.
  wait(100)
  expect(chosen).toEqual([])
  wait(500)
  expect(chosen).toEqual(['삭제'])
  expect(screen.queryByText('지울까요?')).toBeNull()
  expect(screen.getByText('지웠어요')).toBeTruthy()
})

test.each([
  ['going back counts as the cancel button', DELETION, [goBack], ['취소']],
  ['and as no button when there is none', [button('확인')], [goBack], []],
  ['going back after a choice changes nothing', DELETION, [() => press('삭제'), goBack], ['삭제']],
  ['nor does a second choice', DELETION, [() => press('삭제'), () => press('취소')], ['삭제']],
  ['a quiet answer counts like any other', [...DELETION, quiet], [() => press('아니에요')], ['아니에요']],
])('%s', (_, buttons, steps, result) => {
  raise('지울까요?', buttons)
  wait(500)
  for (const step of steps) {
    step()
    // Short enough that the next step meets the sheet while it is still leaving.
    wait(50)
  }
  wait(1000)
  expect(chosen).toEqual(result)
  expect(useSheetAlertStore.getState().current).toBeNull()
})

test('who signs out leaves no question to the next user', () => {
  useAuthStore.setState({ token: 'token' })
  raise('엄마에게 쓴 편지를 지울까요?', DELETION)
  raise('지웠어요')
  act(() => useAuthStore.getState().logout())
  wait(1000)
  expect(screen.queryByRole('heading')).toBeNull()
})

test('an alert waits for an open sheet', () => {
  markSheetOpen()
  raise('잠시만요')
  wait(1000)
  expect(screen.queryByText('잠시만요')).toBeNull()
  act(markSheetClosed)
  expect(screen.getByText('잠시만요')).toBeTruthy()
})

test('above a sheet that stays open, the system shows it', () => {
  markSheetOpen()
  raise('지울까요?', DELETION)
  // This is the host's whole wait for other sheets, so its timer has just fired.
  wait(2500)
  const [title, , buttons, onCancel] = jest.mocked(systemAlert).mock.lastCall ?? []
  expect(title).toBe('지울까요?')
  expect(buttons?.map(({ text, style }) => [text, style])).toEqual(DELETION.map(({ text, style }) => [text, style]))
  act(() => onCancel?.())
  // The choice runs from a timer of 0 ms, which fake timers hold back until they are moved on.
  wait(1)
  expect(chosen).toEqual(['취소'])
  expect(useSheetAlertStore.getState().current).toBeNull()
  // The count of open sheets outlives a test, and beforeEach doesn't reset it: left open, this one
  // would hold back the alerts of later tests.
  markSheetClosed()
})

test('nothing is shown above the lock: the alert waits for the sheet beneath as well', () => {
  jest.mocked(systemAlert).mockClear()
  useAuthStore.setState({ token: 'token', onboarded: true })
  markSheetOpen()
  act(() => useLockStore.setState({ locked: true }))
  raise('잠시만요')
  // Four times the host's wait. Its timer has fired and found the lock, but the host still listens
  // for the sheet to close, which the last steps rely on.
  wait(10_000)
  expect(systemAlert).not.toHaveBeenCalled()
  act(() => useLockStore.getState().unlock())
  act(markSheetClosed)
  expect(screen.getByText('잠시만요')).toBeTruthy()
})
