/*
 * A browser applies filter functions in the order written, so the string passes unchanged.
 */
import type * as phone from './colorFilter'

export const BLEND_OK: typeof phone.BLEND_OK = true
export const colorFilterStyle: typeof phone.colorFilterStyle = css => ({ filter: css })
