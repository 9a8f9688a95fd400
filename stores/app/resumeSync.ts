import { create } from 'zustand'

type ResumeSyncStore = {
  /** While the app catches up after coming back: what the system's tray announces, by the ids of the bell's list. */
  pendingIds: string[]
  begin: (pendingIds: string[]) => void
  end: () => void
}

export const useResumeSyncStore = create<ResumeSyncStore>()(set => ({
  pendingIds: [],
  begin: pendingIds => set({ pendingIds }),
  end: () => set({ pendingIds: [] }),
}))
