import type { SharedFile } from './shareIntake'

/** Lets a browser that plays the phone choose what another app would hand over. */
export const chooseSharedFiles = async (): Promise<SharedFile[]> => []
