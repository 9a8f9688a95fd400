import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { pushRecentGenre } from '@/domain/studio/musicChips'
import { readSavedTexts } from '@/stores/savedJson'

const KEY = 'talvo.recentMusicGenres.v1'

/** The genres that music letters were made in, the latest first. Empty until they are loaded. */
export const useRecentMusicGenres = create<{ recent: string[] }>()(() => ({ recent: [] }))

let reading: Promise<void> | undefined

/** Asks the device only once. Never fails. */
export async function loadRecentMusicGenres() {
  reading ??= readSavedTexts(KEY).then(recent => useRecentMusicGenres.setState({ recent }))
  await reading
}

/** Never fails: unsaved, the order still holds until the next start. */
export async function rememberMusicGenre(key: string) {
  await loadRecentMusicGenres()
  const recent = pushRecentGenre(useRecentMusicGenres.getState().recent, key)
  useRecentMusicGenres.setState({ recent })
  await tokenStore.set(KEY, JSON.stringify(recent)).catch(() => {})
}
