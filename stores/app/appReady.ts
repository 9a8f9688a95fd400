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

/** Resolves once the app stands, which behind a lock takes as long as its user does. */
export const appRevealed = () =>
  new Promise<void>(resolve => {
    if (useAppReadyStore.getState().revealed) return resolve()
    const stop = useAppReadyStore.subscribe(() => {
      stop()
      resolve()
    })
  })
