import { InteractionManager } from 'react-native'
import type * as phone from './animation'

// A browser animates on the page's own thread, and changes screens at once.
export const NATIVE_DRIVER: typeof phone.NATIVE_DRIVER = false
export const SCREENS_SLIDE: typeof phone.SCREENS_SLIDE = false

// Here a long list draws ahead only while nothing is animated, which a single running ticker would put off for ever.
// On a phone no animation holds anything up.
InteractionManager.createInteractionHandle = () => -1
