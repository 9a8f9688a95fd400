import type * as phone from './keyboard'

// A desktop browser types without a keyboard on the screen. To see how the app makes room for one, developers have a
// grey panel drawn that comes and goes with the focus of a text field.
const HEIGHT = 330
const DELAY_MS = 150

const listeners = new Set<(height: number) => void>()
let panel: HTMLElement | null = null
let height = 0

const isTyping = () => document.activeElement?.matches('input, textarea') ?? false

const follow = () =>
  setTimeout(() => {
    const now = panel && isTyping() ? HEIGHT : 0
    if (now === height) return
    height = now
    if (panel) panel.hidden = !height
    for (const listener of [...listeners]) listener(height)
  }, DELAY_MS)

export const isKeyboardVisible: typeof phone.isKeyboardVisible = isTyping
export const releaseKeys: typeof phone.releaseKeys = () => {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}
export const isFocusFree: typeof phone.isFocusFree = () => document.activeElement === document.body
export const keyboardHeight: typeof phone.keyboardHeight = () => height
export const keyboardComesWithFocus: typeof phone.keyboardComesWithFocus = () => panel !== null

export const onKeyboardHeight: typeof phone.onKeyboardHeight = listener => {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const simulateKeyboard: typeof phone.simulateKeyboard = on => {
  panel?.remove()
  panel = null
  if (on) {
    panel = document.createElement('div')
    panel.hidden = true
    panel.style.cssText = 'position:fixed;inset:auto 0 0;background:#aeb4bc;z-index:99999'
    // As on a phone, the height that is told leaves out the bottom inset.
    panel.style.height = `calc(${HEIGHT}px + env(safe-area-inset-bottom))`
    panel.onmousedown = event => event.preventDefault() // the field keeps the focus
    document.body.append(panel)
    document.addEventListener('focusin', follow)
    document.addEventListener('focusout', follow)
  }
  follow()
}
