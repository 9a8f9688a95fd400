/*
 * Passes each call straight to expo-secure-store; reading a key that holds nothing gives null.
 */
import * as SecureStore from 'expo-secure-store'

/** The phone's encrypted key-value store. */
export const tokenStore = {
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  set: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
}
