import { tokenStore } from '@/device/storage/tokenStore'

const KEY = 'recent_recipient_names'
const MAX_NAMES = 20

/** Keeps the names of the user's people, so that the write screens can greet with one before the list is there. */
export async function saveRecentRecipientNames(names: (string | null | undefined)[]) {
  const kept = [...new Set(names.map(name => name?.trim()))].filter(Boolean).slice(0, MAX_NAMES)
  await (kept.length ? tokenStore.set(KEY, JSON.stringify(kept)) : tokenStore.remove(KEY)).catch(() => {})
}

export async function loadRecentRecipientNames(): Promise<string[]> {
  try {
    const names: unknown = JSON.parse((await tokenStore.get(KEY)) ?? '[]')
    if (!Array.isArray(names)) return []
    return names.filter((name): name is string => typeof name === 'string' && name.trim() !== '')
  } catch {
    return []
  }
}
