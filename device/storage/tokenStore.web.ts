import { blockNewRequests } from '@/device/system/network'
import type * as phone from './tokenStore'

// A browser has no encrypted store: here everything lies in the clear, which is for development only.
export const tokenStore: typeof phone.tokenStore = {
  get: async key => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async key => localStorage.removeItem(key),
}

// All tabs share what lies here. Once another one has signed somebody in or out, this one shows what isn't theirs, and
// must send nothing more in their name, even if the user keeps it from being left.
addEventListener('storage', ({ key }) => {
  if (key !== 'refresh_token') return
  blockNewRequests('signed_out')
  location.reload()
})
