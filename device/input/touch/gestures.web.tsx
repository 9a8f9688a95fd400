import { View, type ViewProps } from 'react-native'
import type * as phone from './gestures'

// A browser loses no press, and the package that recognises gestures would be a fifth of the start-up script.
export const GestureRoot: typeof phone.GestureRoot = (props: ViewProps) => <View {...props} />
export const recogniseTap: typeof phone.recogniseTap = () => null
export const TapDetector: typeof phone.TapDetector = ({ children }) => children
