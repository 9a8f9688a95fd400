const listeners = new Map<string, Set<() => void>>()

/** Tells whenever a tab is pressed, also the one that is shown; gives what stops it. */
export function onTabPress(tab: string, listener: () => void): () => void {
  const ofTab = listeners.get(tab) ?? new Set()
  listeners.set(tab, ofTab.add(listener))
  return () => ofTab.delete(listener)
}

export function emitTabPress(tab: string) {
  for (const listener of [...(listeners.get(tab) ?? [])]) listener()
}
