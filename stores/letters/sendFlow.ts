import { steadyMs } from '@/device/system/clock'

const LEAVING_MS = 1500

let leftAt = Number.NEGATIVE_INFINITY

/** Tells that a letter has been sent or put away, and that the screens it was written on are about to go. */
export const markLeavingSendFlow = () => {
  leftAt = steadyMs()
}

/** Whether that is going on: a screen that lies among them doesn't hold the user back. */
export const isLeavingSendFlow = () => steadyMs() - leftAt < LEAVING_MS
