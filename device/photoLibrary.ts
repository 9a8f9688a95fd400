import { type GranularPermission, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library'

const KINDS: GranularPermission[] = ['photo', 'video']

/** Whether the app may read the photo library; asks the user when it may not yet. */
export async function photoLibraryAllowed(): Promise<boolean> {
  // Asked again, a user who shares only some photos would have to choose them anew.
  const { granted } = await getPermissionsAsync(false, KINDS)
  return granted || (await requestPermissionsAsync(false, KINDS)).granted
}
