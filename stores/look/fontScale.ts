import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'

export const FONT_SCALES = [0.9, 1, 1.1, 1.2]
const DEFAULT_FONT_SCALE = 1

type FontScaleStore = {
  /** The user's text size. */
  scale: number
  hydrated: boolean
  setScale: (scale: number) => void
  hydrate: () => Promise<void>
}

export const useFontScaleStore = create<FontScaleStore>()(set => ({
  scale: DEFAULT_FONT_SCALE,
  hydrated: false,
  setScale: scale => {
    set({ scale })
    tokenStore.set('font_scale', String(scale)).catch(() => {}) // unsaved, the choice still holds until the next start
  },
  hydrate: async () => {
    const saved = Number.parseFloat((await tokenStore.get('font_scale').catch(() => null)) ?? '')
    set(FONT_SCALES.includes(saved) ? { scale: saved, hydrated: true } : { hydrated: true })
  },
}))
