import * as Updates from 'expo-updates'

/** Whether this build takes new code over the air. */
export const updatesEnabled = (): boolean => Updates.isEnabled

/** Asks the update service for newer code. */
export const isUpdateAvailable = async (): Promise<boolean> => (await Updates.checkForUpdateAsync()).isAvailable

/** Downloads the newest code. It runs from the next start on. */
export async function downloadUpdate(): Promise<void> {
  await Updates.fetchUpdateAsync()
}

/** Whether downloaded code waits for the next start. */
export const isUpdateWaiting = (): boolean => Updates.latestContext.isUpdatePending

/** Takes updates from this channel from now on; null is the one that the app was built for. */
export const setUpdateChannel = (channel: string | null): void =>
  Updates.setUpdateRequestHeadersOverride(channel === null ? null : { 'expo-channel-name': channel })

/** Starts the app anew, into a downloaded code update when there is one. Rejects when it can't. */
export const reloadApp = (): Promise<void> => Updates.reloadAsync()
