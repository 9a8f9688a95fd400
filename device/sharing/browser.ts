import { openBrowserAsync } from 'expo-web-browser'
import { Linking } from 'react-native'

/** Hands an address to the system. Does nothing when no app takes it. */
export const openOutside = (url: string): Promise<void> => Linking.openURL(url).catch(() => {})

/** Shows a page above the app, or in the system's browser when that can't be done. */
export async function openPage(url: string): Promise<void> {
  await openBrowserAsync(url).catch(() => openOutside(url))
}
