import { File, Paths } from 'expo-file-system'
import {
  Asset,
  type GranularPermission,
  getPermissionsAsync,
  type PermissionResponse,
  requestPermissionsAsync,
} from 'expo-media-library'
import { Platform } from 'react-native'

const ANDROID_11 = 30
const KINDS: GranularPermission[] = ['photo', 'video']

/** "limited": the user shares only some photos. */
export type PhotoAccess = 'granted' | 'limited' | 'denied' | 'undetermined'
export type PhotoPermission = { access: PhotoAccess; canAskAgain: boolean }

async function permissionFrom(call: () => Promise<PermissionResponse>): Promise<PhotoPermission> {
  try {
    const { accessPrivileges, granted, status, canAskAgain } = await call()
    if (accessPrivileges === 'limited') return { access: 'limited', canAskAgain }
    return { access: granted ? 'granted' : status === 'undetermined' ? 'undetermined' : 'denied', canAskAgain }
  } catch {
    return { access: 'denied', canAskAgain: false }
  }
}

/** Without asking the user. A failure counts as a refusal, here and in the request. */
export const getPhotoAccess = () => permissionFrom(() => getPermissionsAsync(false, KINDS))
export const requestPhotoAccess = () => permissionFrom(() => requestPermissionsAsync(false, KINDS))

/** Whether the app may read the photo library; asks the user when it may not yet. */
export async function photoLibraryAllowed(): Promise<boolean> {
  // Asked again, a user who shares only some photos would have to choose them anew.
  const { granted } = await getPermissionsAsync(false, KINDS)
  return granted || (await requestPermissionsAsync(false, KINDS)).granted
}

/**
 * Whether the app may add to the photo library. From Android 11 on it always may: asked all the same, the library
 * would want the places of the user's photos, and take a no to that for a refusal.
 */
export const mayAddToPhotoLibrary = async (): Promise<boolean> =>
  Number(Platform.Version) >= ANDROID_11 || (await requestPermissionsAsync(true, KINDS)).granted

/** Puts a picture or video into the photo library: one of the phone's own files, or one that is downloaded first. */
export async function addToPhotoLibrary(url: string, name: string): Promise<void> {
  const download = async () =>
    (await File.downloadFileAsync(url, new File(Paths.cache, name), { idempotent: true })).uri
  await Asset.create(/^https?:/i.test(url) ? await download() : url)
}
