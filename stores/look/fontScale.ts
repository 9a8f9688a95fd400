import { PixelRatio } from 'react-native'
import { keptStore } from '@/stores/keptStore'

export const FONT_SCALES = [0.9, 1, 1.1, 1.2] as const

/** Until the user chooses one here: the step nearest below the phone's own text size. */
const DEFAULT_FONT_SCALE: number = FONT_SCALES.findLast(size => size <= PixelRatio.getFontScale()) ?? FONT_SCALES[0]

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
