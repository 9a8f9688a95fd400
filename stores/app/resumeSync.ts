import { create } from 'zustand'

type ResumeSyncStore = {
  /** The app has come back and fetches what has changed meanwhile. */
  syncing: boolean
  /** What the notifications in the system's tray announce, by the ids of the bell's list. */
  pendingIds: string[]
  begin: (pendingIds: string[]) => void
  end: () => void
}

export const useResumeSyncStore = create<ResumeSyncStore>()(set => ({
  syncing: false,
  pendingIds: [],
  begin: pendingIds => set({ syncing: true, pendingIds }),
  end: () => set({ syncing: false, pendingIds: [] }),
}))
