import type * as phone from './browserBack'

/** The latest first, as with a phone's back button: a sheet is asked before the screen beneath it. */
let holders: { place: number; holds: (isAsked: boolean) => boolean }[] = []

// The router follows the browser wherever it goes and asks no screen, so the way back is stopped before it begins.
// A browser allows that once after each thing the user does on the page.
function hear(event: NavigateEvent) {
  if (event.navigationType !== 'traverse' || !event.cancelable) return
  if (holders.some(({ place, holds }) => event.destination.index < place && holds(event.userInitiated)))
    event.preventDefault()
}

export const onBrowserBack: typeof phone.onBrowserBack = holds => {
  const { navigation } = window
  const holder = { place: 0, holds }
  // The router gives a new screen its place in the history only after the screen was drawn.
  const timer = setTimeout(() => {
    holder.place = navigation?.currentEntry?.index ?? 0
  })
  holders = [holder, ...holders]
  navigation?.addEventListener('navigate', hear)
  return () => {
    clearTimeout(timer)
    holders = holders.filter(other => other !== holder)
  }
}

export const askBeforeClosing: typeof phone.askBeforeClosing = () => {
  const ask = (event: BeforeUnloadEvent) => event.preventDefault()
  window.addEventListener('beforeunload', ask)
  return () => window.removeEventListener('beforeunload', ask)
}

// With home beneath every tab, the router takes a press on it for a step back through the browser's history. In an app
// that was opened on another tab, that step leads out of it.
export const TAB_BACK_BEHAVIOR: typeof phone.TAB_BACK_BEHAVIOR = 'fullHistory'
