import { initialWindowMetrics } from 'react-native-safe-area-context'

/** The height of the phone's own buttons as the app starts. */
export const START_BOTTOM_INSET = initialWindowMetrics?.insets.bottom ?? 0
