import type * as phone from './backButton'

// A browser's back button leads to the page that held the link.
export const onBackButton: typeof phone.onBackButton = () => () => {}
