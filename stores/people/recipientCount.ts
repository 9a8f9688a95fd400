import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'

const savedKey = (userId: string) => `recipient_count_${userId}`

type RecipientCountStore = {
  userId: string | null
  /** How many people the user had last time, so that home can draw as many placeholders before the list arrives. */
  count: number
  /** This user's saved count has been read. */
  hydrated: boolean
  hydrate: (userId: string) => Promise<void>
  save: (userId: string, count: number) => void
}

export const useRecipientCountStore = create<RecipientCountStore>()((set, get) => ({
  userId: null,
  count: 0,
  hydrated: false,
  hydrate: async userId => {
    if (get().userId === userId && get().hydrated) return
    set({ userId, count: 0, hydrated: false })
    const saved = Math.floor(Number(await tokenStore.get(savedKey(userId)).catch(() => null)))
    // Another user may have signed in while the count was read.
    if (get().userId === userId) set({ count: saved > 0 && Number.isFinite(saved) ? saved : 0, hydrated: true })
  },
  save: (userId, count) => {
    if (get().userId === userId) set({ count })
    tokenStore.set(savedKey(userId), String(count)).catch(() => {}) // unsaved, it only costs a placeholder
  },
}))
