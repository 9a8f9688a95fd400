import { keptStore } from '@/stores/keptStore'

export type ThemeMode = 'light' | 'dark'

const isThemeMode = (text: string): text is ThemeMode => text === 'light' || text === 'dark'

/** Light until the saved choice has been read; the system's own setting is never followed. */
export const useThemeStore = keptStore(
  { mode: 'light' as ThemeMode },
  { theme_mode: { read: saved => (isThemeMode(saved) ? { mode: saved } : {}), write: ({ mode }) => mode } },
  (save, get) => ({
    setMode: (mode: ThemeMode) => save({ mode }),
    toggle: () => save({ mode: get().mode === 'dark' ? 'light' : 'dark' }),
  }),
)

export const useThemeMode = () => useThemeStore(store => store.mode)
