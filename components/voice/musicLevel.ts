const FRESH_MS = 500

const listeners = new Set<(level: number) => void>()
let emittedAt = 0

/** Tells the waves how loud the music is, from 0 to 1. While nobody does, they make their motion up. */
export function emitMusicLevel(level: number) {
  emittedAt = Date.now()
  for (const listener of listeners) listener(level)
}

export function onMusicLevel(listener: (level: number) => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

export const musicLevelFresh = () => Date.now() - emittedAt < FRESH_MS
