import type * as phone from './browserBack'

// The router follows the browser wherever it goes and asks no screen, so the way back is stopped before it begins.
// A browser allows that once after each thing the user does on the page.
export const onBrowserBack: typeof phone.onBrowserBack = holds => {
  const { navigation } = window
  let own = 0
  // The router gives a new screen its place in the history only after the screen was drawn.
  const timer = setTimeout(() => {
    own = navigation?.currentEntry?.index ?? 0
  })
  const hear = (event: NavigateEvent) => {
    const isBack = event.navigationType === 'traverse' && event.destination.index < own
    if (isBack && event.cancelable && holds()) event.preventDefault()
  }
  navigation?.addEventListener('navigate', hear)
  return () => {
    clearTimeout(timer)
    navigation?.removeEventListener('navigate', hear)
  }
}

export const askBeforeClosing: typeof phone.askBeforeClosing = () => {
  const ask = (event: BeforeUnloadEvent) => event.preventDefault()
  window.addEventListener('beforeunload', ask)
  return () => window.removeEventListener('beforeunload', ask)
}
