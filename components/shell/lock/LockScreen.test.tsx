import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { authenticateDevice } from '@/device/security/authentication'
import { systemAlert } from '@/device/system/systemAlert'
import { appBecomes } from '@/device/testing'
import { authService } from '@/services/account/auth'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { LockScreen } from './LockScreen'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/system/systemAlert')
jest.mock('@/device/security/authentication')

const asked = jest.mocked(authenticateDevice)
let answer: (result: Awaited<ReturnType<typeof authenticateDevice>>) => Promise<void>
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => {
  jest.useFakeTimers()
  asked.mockReset().mockImplementation(
    () =>
      new Promise(resolve => {
        answer = result => act(async () => resolve(result))
      }),
  )
  useLockStore.setState({ locked: true })
})
afterEach(() => jest.useRealTimers())

test('it asks at once and opens the app', async () => {
  render(<LockScreen />)
  fireEvent.press(screen.getByRole('button', { name: '확인 중…' }))
  expect(asked).toHaveBeenCalledTimes(1)
  await answer('ok')
  expect(useLockStore.getState().locked).toBe(false)
})

test.each(['cancelled', 'unavailable'] as const)('%s: it stays locked, and can be tried again', async result => {
  render(<LockScreen />)
  await answer(result)
  expect(screen.getByText(/실패했어요/)).toBeTruthy()
  expect(useLockStore.getState().locked).toBe(true)
  fireEvent.press(screen.getByRole('button', { name: '잠금 해제' }))
  expect(screen.queryByText(/실패했어요/)).toBeNull()
  expect(asked).toHaveBeenCalledTimes(2)
})

test('locked in the background, it asks when the user comes back, each time', async () => {
  await appBecomes('background')
  render(<LockScreen />)
  expect(asked).toHaveBeenCalledTimes(0)
  await appBecomes('active')
  expect(asked).toHaveBeenCalledTimes(1)
  await answer('cancelled')
  await pass(5000)
  await appBecomes('background')
  await appBecomes('active')
  expect(asked).toHaveBeenCalledTimes(2)
})

test('a passcode screen that hides the app and is cancelled does not come back by itself', async () => {
  render(<LockScreen />)
  await appBecomes('background')
  await pass(5000)
  await answer('cancelled')
  await appBecomes('active')
  expect(asked).toHaveBeenCalledTimes(1)
})

test('who can’t unlock it may sign out, also without the server', async () => {
  useAuthStore.setState({ token: 'token', onboarded: true })
  jest.spyOn(authService, 'logout').mockRejectedValue(new Error())
  render(<LockScreen />)
  fireEvent.press(screen.getByRole('button', { name: /로그아웃/ }))
  const [, , buttons] = jest.mocked(systemAlert).mock.lastCall ?? []
  await act(async () => buttons?.find(({ text }) => text === '로그아웃')?.onPress?.())
  expect(useAuthStore.getState().token).toBeNull()
  expect(useLockStore.getState().locked).toBe(false)
})
