import type { ViewStyle } from 'react-native'

/** Cuts off what reaches beyond a view. */
export const CLIPPED: ViewStyle = { overflow: 'hidden' }
