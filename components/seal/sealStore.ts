import { tokenStore } from '@/device/storage/tokenStore'

export const sentSealKey = (messageId: string) => `msg_${messageId}`
export const receivedSealKey = (memorialId: string) => `mem_${memorialId}`
export const linkSealKey = (token: string) => `link_${token}`

/** The phone's store takes no other characters. */
const storedKey = (letterKey: string) => `seal_${letterKey.replace(/[^\w.-]/g, '_')}`

/** The codes that this device knows. They outlast letter and sign-in: there may be no other copy. Never fails. */
export const sealStore = {
  get: (letterKey: string) => tokenStore.get(storedKey(letterKey)).catch(() => null),
  set: (letterKey: string, code: string) => tokenStore.set(storedKey(letterKey), code).catch(() => {}),
  /** For a code that is known under another key by now. */
  remove: (letterKey: string) => tokenStore.remove(storedKey(letterKey)).catch(() => {}),
}
