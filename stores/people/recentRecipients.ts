import { tokenStore } from '@/device/storage/tokenStore'
import { readSavedTexts } from '@/stores/savedJson'

const KEY = 'recent_recipient_names'
const MAX_NAMES = 20

/** Keeps the names of the user's people, so that the write screens can greet with one before the list is there. */
export async function saveRecentRecipientNames(names: (string | null | undefined)[]) {
  const kept = [...new Set(names.map(name => name?.trim()))].filter(Boolean).slice(0, MAX_NAMES)
  await (kept.length ? tokenStore.set(KEY, JSON.stringify(kept)) : tokenStore.remove(KEY)).catch(() => {})
}

export const loadRecentRecipientNames = async () => (await readSavedTexts(KEY)).filter(name => name.trim() !== '')
