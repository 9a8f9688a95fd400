// A camera looks the same in both themes.
export const WHITE = '#FFFFFF'
export const BLACK = '#000000'
export const YELLOW = '#FFD60A'
export const RED = '#FF3B30'
/** A button on the black ground. */
export const GLASS = 'rgba(255,255,255,0.16)'
/** Beneath a text or icon that lies on the picture. */
export const SHADE = 'rgba(0,0,0,0.55)'
