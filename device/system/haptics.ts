import * as Haptics from 'expo-haptics'

/** A light tap under the finger; where there is none, nothing happens. */
export function tapHaptic() {
  // A browser counts it as an error before the page has been touched.
  if (globalThis.navigator?.userActivation?.hasBeenActive === false) return
  Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light).catch(() => {})
}

/** The tick of a choice that moves on by one. */
export function selectionHaptic() {
  Haptics.selectionAsync().catch(() => {})
}

/** A firmer tap, for what opens or changes something of weight. */
export function mediumHaptic() {
  Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium).catch(() => {})
}

/** A thud, for a choice that can't be taken back. */
export function heavyHaptic() {
  Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Heavy).catch(() => {})
}

/** Something the user asked for is done. */
export function successHaptic() {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success).catch(() => {})
}

/** What was pressed leads to a loss. */
export function warningHaptic() {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning).catch(() => {})
}

/** Something the user asked for has failed. */
export function errorHaptic() {
  Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error).catch(() => {})
}
