import { Linking } from 'react-native'

/** Opens the page of the phone's settings where the user grants this app its permissions. */
export const openAppSettings = (): Promise<void> => Linking.openSettings().catch(() => {})
