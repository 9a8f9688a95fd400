import { create } from 'zustand'

type SplashStore = {
  visible: boolean
  /** Touches go through to the app beneath. */
  passThrough: boolean
  hide: () => void
  release: () => void
}

/** The app's own splash; once gone it does not return. */
export const useSplashStore = create<SplashStore>()(set => ({
  visible: true,
  passThrough: false,
  hide: () => set({ visible: false }),
  release: () => set({ passThrough: true }),
}))
