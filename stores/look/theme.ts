import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'

export type ThemeMode = 'light' | 'dark'

type ThemeStore = {
  mode: ThemeMode
  hydrated: boolean
  setMode: (mode: ThemeMode) => void
  toggle: () => void
  hydrate: () => Promise<void>
}

const isThemeMode = (value: unknown): value is ThemeMode => value === 'light' || value === 'dark'

/** Light until the saved choice has been read; the system's own setting is never followed. */
export const useThemeStore = create<ThemeStore>()((set, get) => ({
  mode: 'light',
  hydrated: false,
  setMode: mode => {
    set({ mode })
    tokenStore.set('theme_mode', mode).catch(() => {}) // unsaved, the choice still holds until the next start
  },
  toggle: () => get().setMode(get().mode === 'dark' ? 'light' : 'dark'),
  hydrate: async () => {
    const saved = await tokenStore.get('theme_mode').catch(() => null)
    set(isThemeMode(saved) ? { mode: saved, hydrated: true } : { hydrated: true })
  },
}))

export const useThemeMode = () => useThemeStore(store => store.mode)
