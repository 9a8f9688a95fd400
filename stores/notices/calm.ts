import { steadyMs } from '@/device/system/clock'

let movingUntil = 0
let busyUntil = 0

/** Tells that something on screen moves for that long. A shorter report never shortens a longer one. */
export const markMotion = (ms: number) => {
  movingUntil = Math.max(movingUntil, steadyMs() + ms)
}
/** How long it still moves, in ms; 0 or less when the screen is still. */
export const motionRemaining = () => movingUntil - steadyMs()

/** Tells that the interface is busy for that long: what asks for a permission waits. */
export const markUiBusy = (ms: number) => {
  busyUntil = Math.max(busyUntil, steadyMs() + ms)
}
export const uiBusyRemaining = () => busyUntil - steadyMs()
