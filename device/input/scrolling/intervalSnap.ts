import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** Makes the `snapToInterval` of a row that scrolls sideways hold. A phone needs no help with that. */
export const useIntervalSnap = (_row: RefObject<ScrollView | null>, _interval: number | undefined): void => {}
