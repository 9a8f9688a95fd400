import type { ViewProps, ViewStyle } from 'react-native'

/** For pages that are swiped sideways, while a finger that moves up or down still scrolls. */
export const SWIPED_PAGES: ViewStyle = {}

/** Props with which the left and right arrow keys turn such pages. A phone has no such keys. */
export const sideKeys = (_onStep: ((by: 1 | -1) => void) | null): ViewProps => ({})
