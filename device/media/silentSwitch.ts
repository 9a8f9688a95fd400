/** Whether the phone is silenced; Android lets an app play all the same. */
export const readSilentSwitch = async (): Promise<boolean> => false
export const startSilentProbeGuard = (): void => {}
