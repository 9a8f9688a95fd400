import { keptStore } from '@/stores/keptStore'

export const FONT_SCALES = [0.9, 1, 1.1, 1.2] as const

const DEFAULT_FONT_SCALE: number = 1

/** The user's text size. */
export const useFontScaleStore = keptStore(
  { scale: DEFAULT_FONT_SCALE },
  {
    font_scale: {
      read: saved => ({ scale: FONT_SCALES.find(scale => scale === Number.parseFloat(saved)) ?? DEFAULT_FONT_SCALE }),
      write: ({ scale }) => String(scale),
    },
  },
  save => ({ setScale: (scale: number) => save({ scale }) }),
)
