import { create } from 'zustand'

type HomeFrontStore = {
  /** The kind of the banner card that is seen in front on home. */
  kind: string | null
  setKind: (kind: string | null) => void
}

export const useHomeFrontStore = create<HomeFrontStore>()(set => ({
  kind: null,
  setKind: kind => set({ kind }),
}))
