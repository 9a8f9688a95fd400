import type { ViewStyle } from 'react-native'

/** For a view that two fingers enlarge, while one still scrolls the page. */
export const PINCHABLE: ViewStyle = {}
