import type { ViewProps } from 'react-native'

/** How far from each other two presses of the same spot may lie. */
const FINGER_REACH = 48

type Refuses = (spot: { x: number; y: number } | null, reach: number, canScroll: boolean) => boolean

/**
 * Asks about each touch, before anything can answer it. Gives the props for the app's root view, which hears of those in
 * the windows above as well. Keys and screen readers press without a touch.
 */
export const askAboutPresses = (refuses: Refuses): ViewProps => ({
  // The view that takes a touch in JavaScript also takes it from all native views inside. A window above isn't inside.
  onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }) =>
    refuses({ x: pageX, y: pageY }, FINGER_REACH, false),
})
