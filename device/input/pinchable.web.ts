import type { ViewStyle } from 'react-native'
import type * as phone from './pinchable'

// A browser would enlarge the whole page.
const style: ViewStyle & { touchAction: string } = { touchAction: 'pan-x pan-y' }

export const PINCHABLE: typeof phone.PINCHABLE = style
