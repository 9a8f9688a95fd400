import { create } from 'zustand'

type OtaSheetStore = {
  visible: boolean
  /** What the update that is now running has changed. */
  notes: string[]
  open: (notes: string[]) => void
  close: () => void
}

export const useOtaSheetStore = create<OtaSheetStore>()(set => ({
  visible: false,
  notes: [],
  open: notes => set({ notes, visible: true }),
  close: () => set({ visible: false }),
}))
