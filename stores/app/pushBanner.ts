import { AppState } from 'react-native'

/** How long the system's banner for a push lies over the screen. */
const BANNER_MS = 5300

let receivedAt = 0
const listeners = new Set<() => void>()

AppState.addEventListener('change', state => {
  if (state === 'background') receivedAt = 0
})

export function markPushReceived() {
  receivedAt = Date.now()
  for (const listener of listeners) listener()
}

export const bannerRemainingMs = () => Math.max(0, receivedAt + BANNER_MS - Date.now())

/** Gives the function that takes the listener away. */
export function onPushReceived(listener: () => void): () => void {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}
