import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'

const LOGIN_METHODS = ['phone', 'email', 'google'] as const
export type LoginMethod = (typeof LOGIN_METHODS)[number]

type LastLoginMethodStore = {
  method: LoginMethod | null
  /** The saved method has been read. */
  hydrated: boolean
  hydrate: () => Promise<void>
}

export const useLastLoginMethodStore = create<LastLoginMethodStore>()((set, get) => ({
  method: null,
  hydrated: false,
  hydrate: async () => {
    if (get().hydrated) return
    const saved = await tokenStore.get('last_login_method').catch(() => null)
    const method = LOGIN_METHODS.find(known => known === saved)
    set(method ? { method, hydrated: true } : { hydrated: true })
  },
}))

export function recordLoginMethod(method: LoginMethod) {
  useLastLoginMethodStore.setState({ method })
  tokenStore.set('last_login_method', method).catch(() => {}) // unsaved, it only costs the next sign-in a tap
}
