import {
  Accuracy,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location'

/** Where the phone is; where it last was, when it can't tell in time. Null when the user keeps it to themselves. */
export async function currentPosition(limitMs: number): Promise<{ lat: number; lng: number } | null> {
  if (!(await requestForegroundPermissionsAsync()).granted) return null
  const fresh = getCurrentPositionAsync({ accuracy: Accuracy.Balanced }).catch(() => null)
  const tooLate = new Promise<null>(resolve => setTimeout(resolve, limitMs, null))
  const found = (await Promise.race([fresh, tooLate])) ?? (await getLastKnownPositionAsync())
  return found && { lat: found.coords.latitude, lng: found.coords.longitude }
}
