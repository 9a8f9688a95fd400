import { usePlayedPhone } from '@/device/played/playedPhone'
import type * as phone from './photoLibrary'

// To the drawn library of libraryAssets.web.ts.
export const getPhotoAccess: typeof phone.getPhotoAccess = async () => ({
  access: usePlayedPhone.getState().refusesPhotos ? 'denied' : 'granted',
  canAskAgain: false,
})
export const requestPhotoAccess: typeof phone.requestPhotoAccess = getPhotoAccess

// A browser shows only the files that the user picks.
export const photoLibraryAllowed: typeof phone.photoLibraryAllowed = async () => true
export const mayAddToPhotoLibrary: typeof phone.mayAddToPhotoLibrary = async () => true

// What a browser saves goes among the downloads.
export const addToPhotoLibrary: typeof phone.addToPhotoLibrary = async (url, name) => {
  const answer = await fetch(url)
  if (!answer.ok) throw new Error(`download_failed_${answer.status}`)
  const href = URL.createObjectURL(await answer.blob())
  Object.assign(document.createElement('a'), { href, download: name }).click()
  URL.revokeObjectURL(href)
}
