import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen'

/** Keeps the system's launch picture until the app has drawn its own. */
export const keepLaunchScreen = (): void => {
  preventAutoHideAsync().catch(() => {})
}
export const hideLaunchScreen = (): void => {
  hideAsync().catch(() => {})
}
