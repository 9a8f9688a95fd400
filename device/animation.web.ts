import type * as phone from './animation'

// A browser animates on the page's own thread.
export const NATIVE_DRIVER: typeof phone.NATIVE_DRIVER = false
