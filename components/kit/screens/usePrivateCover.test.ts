/*
 * Follows a page through the loss of the private view's token: it opens with one, goes to the
 * background, loses it and comes back. The tests check whether the cover stays, how often the
 * device asks the user, and whether `leave` is called.
 */
import { act } from '@testing-library/react-native'
import { authenticateDevice } from '@/device/security/authentication'
import { appBecomes } from '@/device/testing'
import { answerRequests, renderQueryHook } from '@/services/testing'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { usePrivateViewStore } from '@/stores/account/privateView'
import { usePrivateCover } from './usePrivateCover'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/security/authentication')

const leave = jest.fn()

function openPage(isPrivate: boolean) {
  answerRequests({ 'POST /me/private-view/unlock': { token: 'new' } })
  // Without a session token the cover would stay at waiting and never ask.
  useAuthStore.setState({ token: 'token', onboarded: true })
  // Set before the hook renders, because only the step from a token to none raises the cover.
  usePrivateViewStore.getState().setToken('key', 1800)
  return renderQueryHook(({ isPrivate }: { isPrivate: boolean }) => usePrivateCover(isPrivate, leave), { isPrivate })
}

/** As the app does it: the view closes in the background, and the lists lose the private record. */
async function leaveApp({ rerender }: ReturnType<typeof openPage>) {
  await appBecomes('background')
  // Must come before the rerender: the hook listens only while `isPrivate` is true, and would
  // otherwise miss the loss.
  act(() => usePrivateViewStore.getState().clear())
  rerender({ isPrivate: false })
}

beforeEach(() => {
  leave.mockReset()
  jest.mocked(authenticateDevice).mockReset()
})

// Each row gives the device's answer, whether the cover remains, and how often `leave` is called.
// A refusal keeps the page covered, as the mocked `leave` doesn't unmount it.
test.each([
  ['ok', false, 0],
  ['cancelled', true, 1],
] as const)('a private page is covered until the user unlocks it again: %s', async (answer, staysCovered, leaves) => {
  jest.mocked(authenticateDevice).mockResolvedValue(answer)
  const page = openPage(true)
  expect(page.result.current).toBe(false)
  await leaveApp(page)
  expect(page.result.current).toBe(true)
  // Nobody is asked in the background; the question waits until the screen is active.
  expect(authenticateDevice).toHaveBeenCalledTimes(0)
  await appBecomes('active')
  expect(page.result.current).toBe(staysCovered)
  expect(leave).toHaveBeenCalledTimes(leaves)
  expect(authenticateDevice).toHaveBeenCalledTimes(1)
})

test('the app’s own lock comes first', async () => {
  jest.mocked(authenticateDevice).mockResolvedValue('ok')
  const page = openPage(true)
  act(() => useLockStore.setState({ locked: true }))
  await leaveApp(page)
  await appBecomes('active')
  expect(authenticateDevice).toHaveBeenCalledTimes(0)
  // The app is already in front here, so lifting its lock is what starts the question. The async
  // `act` lets the answer arrive before the check.
  await act(async () => useLockStore.getState().unlock())
  expect(page.result.current).toBe(false)
})

test('a page that everybody may see stays', async () => {
  const page = openPage(false)
  await leaveApp(page)
  await appBecomes('active')
  expect(page.result.current).toBe(false)
  expect(authenticateDevice).toHaveBeenCalledTimes(0)
})
