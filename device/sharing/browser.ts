import { openBrowserAsync } from 'expo-web-browser'
import { Linking } from 'react-native'

/** Hands an address to the system. Gives whether an app took it. */
export const openOutside = (url: string): Promise<boolean> =>
  Linking.openURL(url).then(
    () => true,
    () => false,
  )

/** Shows a page above the app, or in the system's browser when that can't be done. */
export async function openPage(url: string): Promise<void> {
  await openBrowserAsync(url).catch(() => openOutside(url))
}
