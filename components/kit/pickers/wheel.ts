import { isLight, type ThemeColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { steadyMs } from '@/device/system/clock'

export const WHEEL_ITEM_H = 40
const WHEEL_VISIBLE = 5
const WHEEL_COMPACT_BELOW_H = 900

/** How many rows a wheel shows in this window. */
export const useWheelRows = () => (useWindowSize().height < WHEEL_COMPACT_BELOW_H ? 3 : WHEEL_VISIBLE)

/** The room above the middle row. */
export const wheelPadFor = (rows: number) => (WHEEL_ITEM_H * (rows - 1)) / 2

/** The colour of the band behind the chosen rows. */
export const wheelBandOf = (colors: ThemeColors) => (isLight(colors) ? colors.soil[50] : '#1E2024')

/** A wheel that has shown nothing new for so long stands. */
const STILL_MS = 200
let rollsUntil = 0

/** Notes that a wheel shows another row than the chosen one, or will by itself for so long. */
export const noteRolling = (forMs = STILL_MS) => {
  rollsUntil = Math.max(rollsUntil, steadyMs() + forMs)
}
export const noteStanding = () => {
  rollsUntil = 0
}
/** Whether what is seen on a wheel isn't chosen yet: whoever is done now would get something else. */
export const isWheelRolling = () => steadyMs() < rollsUntil
