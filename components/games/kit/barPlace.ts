import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { COMPACT_PILL_H } from '@/components/kit/buttons/FlipPill'
import { useKeyboardHeight } from '@/components/kit/fields/keyboard'
import { gv } from '@/components/kit/scale'
import { useWindowSize } from '@/device/drawing/windowSize'

export const GAME_BAR_H = gv(64)
const GAME_KB_GAP = 2
/** Of the large button, which stands where no bar is. */
export const BUTTON_BOTTOM = gv(160)
/** From the safe top to the lower edge of the balance. */
export const BALANCE_BAR_H = 50

/** Where the input bar rides, and what that leaves for the game. */
export function useBarPlace() {
  const { height } = useWindowSize()
  const insets = useSafeAreaInsets()
  const keyboard = useKeyboardHeight()
  const barBottom = keyboard > 0 ? keyboard + GAME_KB_GAP : insets.bottom + 12
  const pillBottom = barBottom + GAME_BAR_H + gv(14)
  return {
    barBottom,
    pillBottom,
    // These three count from the top of the window.
    safeTop: insets.top,
    pillTop: height - pillBottom - COMPACT_PILL_H,
    barTop: height - barBottom - GAME_BAR_H,
  }
}
