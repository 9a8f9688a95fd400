import { create } from 'zustand'
import type { VeluGift } from '@/domain/records/wallet/velu'
import { onUserLeft } from '@/stores/account/auth'

type VeluGiftViewStore = {
  view: VeluGift | null
  /** Counts the openings, so that the same gift can be asked for again. */
  seq: number
  show: (gift: VeluGift) => void
  close: () => void
}

/** The gift whose sheet is open, over whatever screen. */
export const useVeluGiftViewStore = create<VeluGiftViewStore>()(set => ({
  view: null,
  seq: 0,
  show: view => set(({ seq }) => ({ view, seq: seq + 1 })),
  close: () => set({ view: null }),
}))

onUserLeft(() => useVeluGiftViewStore.getState().close())
