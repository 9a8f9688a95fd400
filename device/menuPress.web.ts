import type * as phone from './menuPress'

const HOLD_MS = 380

// A browser has a key and a mouse button for menus, too.
export const menuPress: typeof phone.menuPress = open => {
  const onContextMenu = (event: Event) => {
    event.preventDefault()
    open()
  }
  return Object.assign({ onLongPress: open, delayLongPress: HOLD_MS }, { onContextMenu })
}
