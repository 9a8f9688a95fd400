/*
 * Renders the hook for accounts of different ages and checks what it takes from a mocked
 * clipboard, and when it leaves the clipboard unread. The hook hands out no promise, so the tests
 * wait for a visible effect, such as the stored mark or a call, and let pending callbacks run
 * before they assert that nothing more happened. The invite store and the mark outlive a test, so
 * both are emptied before the next one.
 */
import { renderHook, waitFor } from '@testing-library/react-native'
import { copiedText, copyText } from '@/device/sharing/clipboard'
import { tokenStore } from '@/device/storage/tokenStore'
import { usePendingInviteStore } from '@/stores/people/pendingInvite'
import { useInviteClipboard } from './useInviteClipboard'

jest.mock('@/device/storage/tokenStore')
jest.mock('@/device/sharing/clipboard', () => ({ copiedText: jest.fn(), copyText: jest.fn(async () => {}) }))

const KEY = 'invite_clipboard_checked'
const DAY_MS = 86_400_000
const daysAgo = (days: number) => new Date(Date.now() - days * DAY_MS).toISOString()
const look = (createdAt?: string) => renderHook(() => useInviteClipboard(true, createdAt))
const hasLooked = () => waitFor(async () => expect(await tokenStore.get(KEY)).toBe('1'))
/**
 * setImmediate fires after the promise callbacks that are already queued, so a look still under
 * way gets on before a test claims that something did not happen.
 */
const settled = () => new Promise(resolve => setImmediate(resolve))

beforeEach(async () => {
  usePendingInviteStore.getState().clear()
  jest.mocked(copyText).mockClear()
  jest.mocked(copiedText).mockReset().mockResolvedValue('여기예요 https://api.test/i/aB3dE6gH9k 열어 봐!')
  await tokenStore.remove(KEY)
})

test('a new user’s copied invitation is taken, once on a device', async () => {
  look(daysAgo(1))
  await waitFor(() => expect(copyText).toHaveBeenCalledWith(''))
  expect(usePendingInviteStore.getState().code).toBe('aB3dE6gH9k')
  // The account is still new, but this look finds the mark of the first and returns before it
  // reads.
  look(daysAgo(1))
  await settled()
  expect(copiedText).toHaveBeenCalledTimes(1)
})

// A code is exactly ten letters or digits. In the first row eleven follow the first address, so
// the match fails there and moves on to the second. A Korean particle lies outside A-Za-z0-9 and
// so ends the code. The dot of the domain is escaped, which keeps api-test from passing for
// api.test.
test.each([
  ['behind one that is too long', 'api.test/i/aB3dE6gH9kL api.test/i/0123456789', '0123456789'],
  ['right before a particle', 'https://api.test/i/aB3dE6gH9k로 오세요', 'aB3dE6gH9k'],
  ['of another service', 'https://api-test/i/aB3dE6gH9k', null],
])('an address %s', async (_, text, code) => {
  jest.mocked(copiedText).mockResolvedValue(text)
  look(daysAgo(1))
  await waitFor(() => expect(copiedText).toHaveBeenCalled())
  await settled()
  expect(usePendingInviteStore.getState().code).toBe(code)
})

// Four days exceed the window of 259,200,000 ms, which is three. 'yesterday' parses to NaN, and no
// comparison with NaN holds, so an unknown age counts as old.
test.each([
  ['an older account', daysAgo(4)],
  ['an account of unknown age', 'yesterday'],
])('%s counts as checked, and nothing is read', async (_, createdAt) => {
  look(createdAt)
  await hasLooked()
  await settled()
  expect(copiedText).not.toHaveBeenCalled()
})

test('an opened link is newer than what was copied', async () => {
  usePendingInviteStore.getState().setCode('0123456789')
  look(daysAgo(1))
  await hasLooked()
  await settled()
  expect(copiedText).not.toHaveBeenCalled()
})

test('a look that is no longer wanted leaves the clipboard alone', async () => {
  let answer = (_: string) => {}
  jest.mocked(copiedText).mockReturnValue(
    new Promise(resolve => {
      answer = resolve
    }),
  )
  const { unmount } = look(daysAgo(1))
  await waitFor(() => expect(copiedText).toHaveBeenCalled())
  // The cleanup turns isWanted off while the read is pending; it is consulted after the read,
  // before the store and the clipboard are changed.
  unmount()
  answer('api.test/i/aB3dE6gH9k')
  await settled()
  expect(usePendingInviteStore.getState().code).toBeNull()
  expect(copyText).not.toHaveBeenCalled()
})
