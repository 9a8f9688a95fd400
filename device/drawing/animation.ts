/** Whether transforms and opacities can run on the phone's animation thread. */
export const NATIVE_DRIVER: boolean = true

/** Whether one screen slides in over another, and tells when it has arrived. */
export const SCREENS_SLIDE: boolean = true
