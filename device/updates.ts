import * as Updates from 'expo-updates'

/** Starts the app anew, into a downloaded code update when there is one. Rejects when it can't. */
export const reloadApp = (): Promise<void> => Updates.reloadAsync()
