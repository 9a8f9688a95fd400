import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** Has a row of slots, all of one width, stop with a slot in its middle. On a phone `snapToInterval` does that. */
export const useSlotSnap = (_row: RefObject<ScrollView | null>, _slotWidth: number, _isOn: boolean): void => {}
