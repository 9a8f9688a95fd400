import * as Haptics from 'expo-haptics'

/** Where there is no motor, nothing happens. */
function feel(play: () => Promise<void>) {
  // A browser counts it as an error before the page has been touched.
  if (globalThis.navigator?.userActivation?.hasBeenActive === false) return
  play().catch(() => {})
}

/** A light tap under the finger. */
export const tapHaptic = () => feel(() => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light))

/** The tick of a choice that moves on by one. */
export const selectionHaptic = () => feel(() => Haptics.selectionAsync())

/** A firmer tap, for what opens or changes something of weight. */
export const mediumHaptic = () => feel(() => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium))

/** A thud, for a choice that can't be taken back. */
export const heavyHaptic = () => feel(() => Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Heavy))

/** Something the user asked for is done. */
export const successHaptic = () => feel(() => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success))

/** What was pressed leads to a loss. */
export const warningHaptic = () => feel(() => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning))

/** Something the user asked for has failed. */
export const errorHaptic = () => feel(() => Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error))
