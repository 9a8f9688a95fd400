import type * as phone from './tokenStore'

// A browser has no encrypted store: here everything lies in the clear, which is for development only.
export const tokenStore: typeof phone.tokenStore = {
  get: async key => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async key => localStorage.removeItem(key),
}
