/*
 * Checks the lock store against the mocked token store: what a start makes of the saved switches,
 * how the two switches depend on each other, and when the lock shows. The tests share one store,
 * so each sets the state that it relies on.
 */
import { act, renderHook } from '@testing-library/react-native'
import { tokenStore } from '@/device/storage/tokenStore'
import { useAuthStore } from './auth'
import { useIsLocked, useLockStore } from './lock'

jest.mock('@/device/storage/tokenStore')

const saved = () => Promise.all([tokenStore.get('lock_biometric_enabled'), tokenStore.get('lock_auto_lock_enabled')])

// Only '1' counts as on, so 'true' reads as off. Whether a start is locked follows the biometric
// switch alone.
test.each([
  ['1', '0', { biometricEnabled: true, autoLockEnabled: false, locked: true }],
  ['0', '0', { biometricEnabled: false, autoLockEnabled: false, locked: false }],
  ['true', '1', { biometricEnabled: false, autoLockEnabled: true, locked: false }],
])('a start with the saved switches %s and %s', async (biometric, autoLock, state) => {
  await tokenStore.set('lock_biometric_enabled', biometric)
  await tokenStore.set('lock_auto_lock_enabled', autoLock)
  await useLockStore.getState().hydrate()
  expect(useLockStore.getState()).toMatchObject({ ...state, hydrated: true })
})

test('a store that can’t be read locks nobody out', async () => {
  // Two rejections, because hydrating reads two keys; each failed read counts as a switch that is
  // off.
  jest.spyOn(tokenStore, 'get').mockRejectedValueOnce(new Error()).mockRejectedValueOnce(new Error())
  await useLockStore.getState().hydrate()
  expect(useLockStore.getState()).toMatchObject({ locked: false, hydrated: true })
})

test('without the lock there is no automatic one either', async () => {
  const { setBiometricEnabled, setAutoLockEnabled, lock, unlock } = useLockStore.getState()
  setBiometricEnabled(true)
  setAutoLockEnabled(true)
  lock()
  expect(useLockStore.getState().locked).toBe(true)
  unlock()
  // This also turns the automatic lock off, and the next call of lock then does nothing.
  setBiometricEnabled(false)
  lock()
  expect(useLockStore.getState()).toMatchObject({ autoLockEnabled: false, locked: false })
  // The automatic lock was saved as '1' above, so its '0' shows that the dependent switch is
  // written too.
  expect(await saved()).toEqual(['0', '0'])
})

test('the lock stands only before someone who is through with signing in', () => {
  useLockStore.setState({ locked: true })
  const { result } = renderHook(useIsLocked)
  const isLockedWith = (session: { token: string | null; onboarded: boolean }) => {
    // Inside act the hook renders again before its result is read.
    act(() => useAuthStore.setState(session))
    return result.current
  }
  expect(isLockedWith({ token: null, onboarded: false })).toBe(false)
  expect(isLockedWith({ token: 'token', onboarded: false })).toBe(false)
  expect(isLockedWith({ token: 'token', onboarded: true })).toBe(true)
})
