import { create } from 'zustand'

type AppReadyStore = {
  /** The splash has given way to the app; what moves on entry waits for it. */
  revealed: boolean
  setRevealed: () => void
}

export const useAppReadyStore = create<AppReadyStore>()(set => ({
  revealed: false,
  setRevealed: () => set({ revealed: true }),
}))
