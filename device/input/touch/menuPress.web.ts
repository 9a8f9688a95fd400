import type * as phone from './menuPress'

/** The finger that opened a menu is still to be lifted, and must not press what has opened under it. A mouse doesn't. */
function ignoreRelease() {
  const released = new AbortController()
  const options = { signal: released.signal, capture: true, passive: false }
  const end = (event: Event) => {
    if (event.type === 'touchend') event.preventDefault()
    released.abort()
  }
  window.addEventListener('touchend', end, options)
  window.addEventListener('mouseup', end, options)
}

export const menuPress: typeof phone.menuPress = open => {
  const onLongPress = () => {
    open()
    ignoreRelease()
  }
  // A browser has a key and a mouse button for menus, too.
  const onContextMenu = (event: Event) => {
    event.preventDefault()
    open()
  }
  return Object.assign({ onLongPress }, { onContextMenu })
}
