/** The longest stretch of a video that a postcard holds. */
export const POSTCARD_VIDEO_SEC = 10

/** The stretch of a video that was chosen for a postcard, in seconds. */
export type VideoRange = { start: number; len: number }

/** A clip that is only a little longer is used whole. */
export const WHOLE_VIDEO_MAX_SEC = 10.6
