import { Dimensions, useWindowDimensions } from 'react-native'
import type * as phone from './windowSize'

// In a browser the safe area's frame stays as it was when the page opened.
export const useWindowSize: typeof phone.useWindowSize = useWindowDimensions
export const windowSize: typeof phone.windowSize = () => Dimensions.get('window')
export const useWindowSizeKeeper: typeof phone.useWindowSizeKeeper = () => {}
