import type * as phone from '@/device/storage/tokenStore'

// A test that names `jest.mock('@/device/storage/tokenStore')` gets this store, which lies in memory.
const stored = new Map<string, string>()
/** The phone's store refuses every other key. */
const checked = (key: string) => {
  if (!/^[\w.-]+$/.test(key)) throw new Error(`The phone's store doesn't take the key ${key}`)
  return key
}

export const tokenStore: typeof phone.tokenStore = {
  get: async key => stored.get(checked(key)) ?? null,
  set: async (key, value) => {
    stored.set(checked(key), value)
  },
  remove: async key => {
    stored.delete(checked(key))
  },
}
