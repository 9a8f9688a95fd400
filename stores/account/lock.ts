import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { useAuthStore } from './auth'

const BIOMETRIC_KEY = 'lock_biometric_enabled'
const AUTO_LOCK_KEY = 'lock_auto_lock_enabled'

type LockStore = {
  /** The app asks for the device's own authentication when it starts. */
  biometricEnabled: boolean
  /** It also locks each time it leaves the foreground. */
  autoLockEnabled: boolean
  locked: boolean
  hydrated: boolean
  setBiometricEnabled: (on: boolean) => void
  setAutoLockEnabled: (on: boolean) => void
  lock: () => void
  unlock: () => void
  hydrate: () => Promise<void>
}

const save = (key: string, on: boolean) => tokenStore.set(key, on ? '1' : '0').catch(() => {})
const isOn = async (key: string) => (await tokenStore.get(key).catch(() => null)) === '1'

export const useLockStore = create<LockStore>()((set, get) => ({
  biometricEnabled: false,
  autoLockEnabled: false,
  locked: false,
  hydrated: false,
  setBiometricEnabled: biometricEnabled => {
    set({ biometricEnabled })
    save(BIOMETRIC_KEY, biometricEnabled)
    if (!biometricEnabled && get().autoLockEnabled) get().setAutoLockEnabled(false)
  },
  setAutoLockEnabled: autoLockEnabled => {
    set({ autoLockEnabled })
    save(AUTO_LOCK_KEY, autoLockEnabled)
  },
  lock: () => {
    if (get().biometricEnabled) set({ locked: true })
  },
  unlock: () => set({ locked: false }),
  hydrate: async () => {
    const [biometricEnabled, autoLockEnabled] = await Promise.all([isOn(BIOMETRIC_KEY), isOn(AUTO_LOCK_KEY)])
    set({ biometricEnabled, autoLockEnabled, locked: biometricEnabled, hydrated: true })
  },
}))

/** Whether the lock stands before the app. Someone who still has to sign in meets none. */
export function useIsLocked(): boolean {
  const hasApp = useAuthStore(({ token, onboarded }) => token !== null && onboarded)
  return useLockStore(store => store.locked) && hasApp
}
