import { clamp } from '@/domain/math/clamp'

export const BOTTOM_MARGIN = 24
const STEPS_GAP_REF = 108
const REFERENCE = { height: 956, insetBottom: 34 }
const LEAST_STEPS_GAP = 40
const LEAST_ABOVE_BUTTON = 14
const TOP_BAR_H = 70

const countTopOf = (height: number) => 0.24 * height + 50

/** The gap between the button and the steps, which on a short screen shrinks with the room that is free. */
export function aliveStepsGap(height: number, insetBottom: number, stepsH: number, countH: number, btnH: number) {
  if (stepsH <= 0 || countH <= 0) return STEPS_GAP_REF
  const freeOf = (h: number, inset: number) => h - inset - BOTTOM_MARGIN - stepsH - btnH - countTopOf(h) - countH
  const free = freeOf(height, insetBottom)
  const freeRef = freeOf(REFERENCE.height, REFERENCE.insetBottom)
  if (freeRef <= STEPS_GAP_REF || free >= freeRef) return STEPS_GAP_REF
  const above = Math.max(LEAST_ABOVE_BUTTON, Math.round((free * (freeRef - STEPS_GAP_REF)) / freeRef))
  return Math.max(LEAST_STEPS_GAP, Math.round(free - above))
}

/** Where the countdown would reach the button it moves up, and under the top bar it shrinks. */
export function countPlace(height: number, insetTop: number, buttonTop: number, countH: number) {
  const bottom = buttonTop - LEAST_ABOVE_BUTTON
  if (buttonTop <= 0 || countH <= 0 || countTopOf(height) + countH <= bottom)
    return { top: countTopOf(height), scale: 1 }
  const top = Math.max(insetTop + TOP_BAR_H, bottom - countH)
  return { top, scale: clamp((bottom - top) / countH, 0.7, 1) }
}
