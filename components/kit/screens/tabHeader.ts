import { vs } from '@/components/kit/scale'
import { spacing } from '@/components/kit/theme'

export const HEADER_TOP = 40
/** How far the greeting on home stands above the usual top of a header. */
export const GREETING_RAISE = 10
/** The round bell button. */
export const BELL_BOX = vs(38)
/** From the bell to the next button of a header. */
export const SETTINGS_FROM_BELL = vs(26) + vs(6) + vs(18)
export const TITLE_LEFT = spacing.lg + 16

/** Where the middle of the bell lies on home, from the top and the right edge: the other headers line up with it. */
export function homeBellCenter(topInset: number) {
  const bell = vs(6) + BELL_BOX
  const row = Math.max(bell, vs(4) + 2 + BELL_BOX)
  const box = Math.max(vs(48), row)
  return {
    y: topInset + HEADER_TOP - GREETING_RAISE + (box - row) / 2 + (row - bell) / 2 + vs(6) + BELL_BOX / 2,
    fromRight: spacing.lg + vs(8) + BELL_BOX + vs(6) + vs(8) + BELL_BOX / 2,
  }
}
