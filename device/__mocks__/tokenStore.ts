import type * as phone from '../tokenStore'

// A test that names `jest.mock('…/device/tokenStore')` gets this store, which lies in memory.
const stored = new Map<string, string>()

export const tokenStore: typeof phone.tokenStore = {
  get: async key => stored.get(key) ?? null,
  set: async (key, value) => {
    stored.set(key, value)
  },
  remove: async key => {
    stored.delete(key)
  },
}
