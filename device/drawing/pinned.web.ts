import type * as phone from './pinned'

// A browser scrolls before it tells, so a block that was moved by script would trail behind.
export const pinned: typeof phone.pinned = (_offset, _pinY, top) => ({ position: 'sticky', top })
