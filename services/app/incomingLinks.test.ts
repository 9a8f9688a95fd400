/*
 * Checks where redirectSystemPath sends a link: to a screen, to the path as it came, or nowhere
 * when it gives null. The outcome also depends on state set up beforehand: whether the app is
 * revealed, who is signed in, and the time of the last update restart in the token store. An
 * invitation leaves its code in the pending invite store.
 */
import { tokenStore } from '@/device/storage/tokenStore'
import { useAuthStore } from '@/stores/account/auth'
import { useAppReadyStore } from '@/stores/app/appReady'
import { usePendingInviteStore } from '@/stores/people/pendingInvite'
import { redirectSystemPath } from './incomingLinks'

jest.mock('@/device/storage/tokenStore')

const restartedAgo = (ms: number) => tokenStore.set('ota_restart_at', String(Date.now() - ms))
const pendingCode = () => usePendingInviteStore.getState().code

beforeEach(() => {
  usePendingInviteStore.getState().clear()
  useAppReadyStore.setState({ revealed: true })
})

// A code of ten characters is kept and leads home; with eleven the link passes unchanged and no
// code is stored.
test.each([
  ['talvo://invite/aB3dE6gH9k', '/(tabs)', 'aB3dE6gH9k'],
  ['talvo://invite/aB3dE6gH9kL', 'talvo://invite/aB3dE6gH9kL', null],
  ['talvo://dataUrl=veluShareKey#text', '/(tabs)', null],
  ['talvo://expo-sharing', null, null],
  ['talvo://google-auth?state=1#id_token=x', '/(auth)/login', null],
  ['talvo:///people/add?id=1', 'talvo:///people/add?id=1', null],
])('%s leads to %s', async (path, screen, code) => {
  expect(await redirectSystemPath({ path, initial: false })).toBe(screen)
  expect(pendingCode()).toBe(code)
})

test.each([
  ['a minute', 60_000, '/(tabs)'],
  ['three minutes', 180_000, '/people'],
])('the first launch %s after an update, and no later one, may be the restart itself', async (_, ago, screen) => {
  await restartedAgo(ago)
  // A link to the running app opens as usual and does not use up the restart mark, which the next
  // launch still finds.
  expect(await redirectSystemPath({ path: '/people', initial: false })).toBe('/people')
  expect(await redirectSystemPath({ path: '/people', initial: true })).toBe(screen)
  expect(await redirectSystemPath({ path: '/people', initial: true })).toBe('/people')
})

test('a link that comes before the app stands waits for it', async () => {
  useAppReadyStore.setState({ revealed: false })
  const opened = jest.fn()
  // Not awaited here, as it stays pending until the app is revealed.
  const redirected = redirectSystemPath({ path: '/people', initial: false }).then(opened)
  // The launch link itself must not wait.
  expect(await redirectSystemPath({ path: '/people', initial: true })).toBe('/people')
  expect(opened).not.toHaveBeenCalled()
  useAppReadyStore.getState().setRevealed()
  await redirected
  expect(opened).toHaveBeenCalledWith('/people')
})

test('whoever is signing up stays at their step, and keeps the invitation', async () => {
  // A token without finished onboarding is what counts as signing up.
  useAuthStore.setState({ token: 'token', onboarded: false })
  expect(await redirectSystemPath({ path: '/people', initial: false })).toBeNull()
  expect(await redirectSystemPath({ path: 'talvo://invite/aB3dE6gH9k', initial: false })).toBeNull()
  expect(pendingCode()).toBe('aB3dE6gH9k')
  // Signs out again, or the links of later tests would be held back too.
  useAuthStore.getState().logout()
})

test('a share that launches the app opens it at home', async () => {
  expect(await redirectSystemPath({ path: 'talvo://expo-sharing', initial: true })).toBe('/(tabs)')
})

test('a store that can’t be read leads home', async () => {
  // Only the next read fails; later ones work again.
  jest.spyOn(tokenStore, 'get').mockRejectedValueOnce(new Error('locked'))
  expect(await redirectSystemPath({ path: '/people', initial: true })).toBe('/(tabs)')
})
