/** Whether a video with sound may start by itself. */
export const mayStartSound = (): boolean => true
