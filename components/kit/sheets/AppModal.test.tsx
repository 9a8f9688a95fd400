/*
 * Renders windows while the lock and the requests to make way change around them, and checks which
 * windows show, which are asked to close and when a waiting request gets its answer. The lock
 * store outlives each test, so the later ones unlock first.
 */
import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { TextInput } from '@/components/kit/text/TextInput'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { makeWay } from '@/stores/notices/makeWay'
import { getToast } from '@/stores/notices/toast'
import { AppModal } from './AppModal'

jest.mock('@/device/storage/tokenStore')

const setLocked = (locked: boolean) => act(() => useLockStore.setState({ locked }))
const windows = (visible: boolean) => (
  <>
    <AppModal>
      <Text>먼저 연 창</Text>
    </AppModal>
    <AppModal visible={visible}>
      <Text>나중에 연 창</Text>
    </AppModal>
  </>
)
const shown = () => screen.queryAllByText(/연 창/).map(({ props }) => props.children)

test('no window opens above the lock: it waits, while those beneath stay', () => {
  useAuthStore.setState({ token: 'token', onboarded: true })
  render(windows(false))
  setLocked(true)
  // Asks for the second window only after locking, so it has never been open and has to wait.
  screen.rerender(windows(true))
  expect(shown()).toEqual(['먼저 연 창'])
  setLocked(false)
  expect(shown()).toEqual(['먼저 연 창', '나중에 연 창'])
  setLocked(true)
  // Both were open before this lock, so both stay; only a window that opens anew is held back.
  expect(shown()).toEqual(['먼저 연 창', '나중에 연 창'])
  screen.rerender(windows(false))
  expect(shown()).toEqual(['먼저 연 창'])
})

// The last column counts the calls of `onRequestClose`. A window is asked only if it has
// `makesWay` and no field in it holds a text.
test.each([
  ['an empty sheet closes', true, '', 1],
  ['one with a text in it stays', true, '쓰던 글', 0],
  ['so does one that must be answered', false, '', 0],
])('when a push leads elsewhere, %s', async (_, makesWay, text, closings) => {
  setLocked(false)
  const close = jest.fn()
  render(
    <AppModal makesWay={makesWay} onRequestClose={close}>
      <TextInput value={text} />
    </AppModal>,
  )
  makeWay()
  expect(close).toHaveBeenCalledTimes(closings)
})

test('nobody is told to finish anything while a window closes by itself, however slowly', async () => {
  jest.useFakeTimers()
  setLocked(false)
  render(<AppModal />)
  const open = jest.fn()
  // This window has no `makesWay`, so the request can only wait until it is gone.
  makeWay().then(open)
  await act(() => jest.advanceTimersByTimeAsync(800))
  screen.rerender(<AppModal visible={false} />)
  await act(() => jest.advanceTimersByTimeAsync(1000))
  // One answer of `true`, and no toast although the window stayed for 800 ms after the request.
  expect([open.mock.calls, getToast()]).toEqual([[[true]], null])
  jest.useRealTimers()
})

test('what was pressed last opens once the last window has closed and the app is unlocked', async () => {
  jest.useFakeTimers()
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  const open = jest.fn()
  const sheets = (count: number) => (
    <>
      <AppModal visible={count > 0} />
      <AppModal visible={count > 1} />
    </>
  )
  setLocked(false)
  render(sheets(2))
  makeWay().then(mayOpen => open('first', mayOpen))
  await pass(1000)
  // Takes the place of the first request, which in the end is answered with `false`. Neither gets
  // its answer while a window is open.
  makeWay().then(mayOpen => open('second', mayOpen))
  screen.rerender(sheets(1))
  await pass(1000)
  expect(open).not.toHaveBeenCalled()
  expect(getToast()?.message).toMatch('하던 일을 마치면')
  setLocked(true)
  screen.rerender(sheets(0))
  await pass(1000)
  // The last window is gone, but the lock alone still holds both answers back.
  expect(open).not.toHaveBeenCalled()
  setLocked(false)
  await pass(1000)
  expect(open.mock.calls).toEqual([
    ['first', false],
    ['second', true],
  ])
  jest.useRealTimers()
})
