import { BackHandler } from 'react-native'

/**
 * Asks `handles` when the phone's back button is pressed and no later listener has taken it; gives what stops that.
 * When it says no, the app is left.
 */
export const onBackButton = (handles: () => boolean): (() => void) =>
  BackHandler.addEventListener('hardwareBackPress', handles).remove
