import { create } from 'zustand'

type PushLoadingStore = {
  /** The app is on its way to the screen of a tapped notification. */
  visible: boolean
  setVisible: (visible: boolean) => void
}

export const usePushLoadingStore = create<PushLoadingStore>()(set => ({
  visible: false,
  setVisible: visible => set({ visible }),
}))
