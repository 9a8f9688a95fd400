/*
 * Leaves up and down panning to the browser but not sideways, and turns the left and right arrow
 * keys into steps of −1 and 1.
 */
import type { ViewStyle } from 'react-native'
import type * as phone from './swipedPages'

// A mouse that drags must not mark the texts it passes.
const style: ViewStyle & { userSelect: string; touchAction: string } = { userSelect: 'none', touchAction: 'pan-y' }

export const SWIPED_PAGES: typeof phone.SWIPED_PAGES = style

export const sideKeys: typeof phone.sideKeys = onStep => {
  const onKeyDown = (event: { nativeEvent: { key: string }; preventDefault: () => void }) => {
    const { key } = event.nativeEvent
    if (!onStep || (key !== 'ArrowLeft' && key !== 'ArrowRight')) return
    event.preventDefault()
    onStep(key === 'ArrowLeft' ? -1 : 1)
  }
  // With −1 the view can hold the focus, yet the Tab key passes it by.
  const props = { tabIndex: -1, onKeyDown } as const
  return props
}
