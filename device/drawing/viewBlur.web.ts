/*
 * Answers no for every browser, without looking at its version.
 */
import type * as phone from './viewBlur'

export const BLUR_OK: typeof phone.BLUR_OK = false
