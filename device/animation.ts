/** Whether transforms and opacities can run on the phone's animation thread. */
export const NATIVE_DRIVER: boolean = true
