import { Platform } from 'react-native'

/** Whether views can be blurred: Android 12 was the first that could. */
export const BLUR_OK: boolean = Number(Platform.Version) >= 31
