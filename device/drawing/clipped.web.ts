import type { ViewStyle } from 'react-native'
import type * as phone from './clipped'

// A browser scrolls even what is hidden into view when it gets the focus, and the whole screen with it.
const style: ViewStyle & { contain: string } = { contain: 'paint' }

export const CLIPPED: typeof phone.CLIPPED = style
