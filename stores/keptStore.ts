import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'

/** How some of the fields are written under a key. What `read` leaves out, or throws at, stays as on a new device. */
type KeptText<Fields> = { read: (saved: string) => Partial<Fields>; write: (fields: Fields) => string }

type Kept = {
  /** The saved fields are there, if there are any. */
  hydrated: boolean
  hydrate: () => Promise<void>
}

const stores: Kept[] = []
let areAwake = false

/** Reads what all kept stores have saved. One that is first needed later reads it then. */
export function wakeKeptStores() {
  areAwake = true
  for (const { hydrate } of stores) hydrate()
}

/** A store whose fields stay on this device, each text of them under a key. What can't be saved holds until the app ends. */
export function keptStore<Fields extends object, Actions extends object>(
  onNewDevice: Fields,
  texts: Record<string, KeptText<Fields>>,
  actionsOf: (save: (changes: Partial<Fields>) => void, get: () => Fields) => Actions,
) {
  const useStore = create<Fields & Actions & Kept>()((set, get) => {
    const change = (changes: Partial<Fields>) => set(state => ({ ...state, ...changes, hydrated: true }))
    const save = (changes: Partial<Fields>) => {
      change(changes)
      for (const [key, { write }] of Object.entries(texts)) tokenStore.set(key, write(get())).catch(() => {})
    }
    const savedUnder = ([key, { read }]: [string, KeptText<Fields>]) =>
      tokenStore
        .get(key)
        .then(text => (text === null ? {} : read(text)))
        .catch(() => ({}))
    return {
      ...onNewDevice,
      ...actionsOf(save, get),
      hydrated: false,
      hydrate: async () => {
        if (get().hydrated) return
        const saved = await Promise.all(Object.entries(texts).map(savedUnder))
        // Several may have asked at once, and a change may have followed the first answer.
        if (!get().hydrated) change(Object.assign({}, ...saved))
      },
    }
  })
  stores.push(useStore.getState())
  if (areAwake) useStore.getState().hydrate()
  return useStore
}
