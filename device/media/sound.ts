/** Whether a video with sound may start by itself. */
export const mayStartSound = (): boolean => true

/** Whether the sound output falls asleep while nothing plays, and then swallows the beginning of a short sound. */
export const OUTPUT_FALLS_ASLEEP: boolean = true

/** Keeps a sound or video that can't be played from counting as a fault of the app: its player's status tells of it. */
export const catchFailedPlays = (): void => {}
