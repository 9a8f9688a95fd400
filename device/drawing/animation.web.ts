import type * as phone from './animation'

// A browser animates on the page's own thread, and changes screens at once.
export const NATIVE_DRIVER: typeof phone.NATIVE_DRIVER = false
export const SCREENS_SLIDE: typeof phone.SCREENS_SLIDE = false
