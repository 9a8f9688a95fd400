import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { timeNow } from '@/device/system/clock'
import { onUserLeft } from './auth'

export const PV_ENABLED_KEY = 'private_view_enabled'
/** A token this close to its end might expire on the way to the server. */
export const EXPIRY_MARGIN_MS = 5000

export type HiddenKind = 'recipient' | 'message' | 'memorial'
export type HiddenItem = {
  kind: HiddenKind
  id: string
  /** The person's name or the letter's title. */
  title: string
  /** The person's relation, or whether the letter was sent or received. */
  sub: string
}

export const hiddenKey = (kind: HiddenKind, id: string) => `${kind}:${id}`

type HiddenItems = Record<string, HiddenItem>

type PrivateViewStore = {
  /** Whether the user uses private view; null until the saved choice was read. */
  enabled: boolean | null
  token: string | null
  expiresAt: number
  /** What was hidden in this session, by `hiddenKey`, so that it can be shown again. */
  justHidden: HiddenItems
  setEnabled: (enabled: boolean) => void
  setToken: (token: string, lifetimeSeconds: number) => void
  clear: (keepHidden?: boolean) => void
  addHidden: (item: HiddenItem) => void
  removeHidden: (key: string) => void
  replaceHidden: (items: HiddenItem[]) => void
  /** Reads the saved choice, which holds until the server's answer is there. */
  hydrate: () => Promise<void>
  forget: () => void
}

export const usePrivateViewStore = create<PrivateViewStore>()((set, get) => ({
  enabled: null,
  token: null,
  expiresAt: 0,
  justHidden: {},
  setEnabled: enabled => {
    set({ enabled })
    tokenStore.set(PV_ENABLED_KEY, enabled ? '1' : '0').catch(() => {}) // unsaved, the choice still holds in memory
  },
  setToken: (token, lifetimeSeconds) => set({ token, expiresAt: timeNow().getTime() + lifetimeSeconds * 1000 }),
  clear: (keepHidden = false) => set({ token: null, expiresAt: 0, ...(keepHidden ? {} : { justHidden: {} }) }),
  addHidden: item =>
    set(({ justHidden }) => ({ justHidden: { ...justHidden, [hiddenKey(item.kind, item.id)]: item } })),
  removeHidden: key => set(({ justHidden: { [key]: removed, ...others } }) => (removed ? { justHidden: others } : {})),
  replaceHidden: items =>
    set({ justHidden: Object.fromEntries(items.map(item => [hiddenKey(item.kind, item.id), item])) }),
  hydrate: async () => {
    const saved = await tokenStore.get(PV_ENABLED_KEY).catch(() => null)
    if (saved !== null && get().enabled === null) set({ enabled: saved === '1' })
  },
  forget: () => {
    get().clear()
    set({ enabled: null })
    tokenStore.remove(PV_ENABLED_KEY).catch(() => {}) // kept, it only holds until the server's next answer
  },
}))

// Whoever uses the app next finds nothing of it.
onUserLeft(() => usePrivateViewStore.getState().forget())

/** The token that shows private people and letters, while it is valid. */
export function currentPrivateViewToken(): string | null {
  const { token, expiresAt } = usePrivateViewStore.getState()
  return timeNow().getTime() < expiresAt - EXPIRY_MARGIN_MS ? token : null
}
