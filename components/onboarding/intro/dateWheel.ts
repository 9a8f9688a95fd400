import { Easing } from 'react-native'
import { clamp } from '@/domain/math/clamp'
import { smoothstep } from '@/domain/math/easing'

export const ROLL0 = 3900
export const GOT_AT = 7900
export const LINE_AT = 11900
export const LEAVE_AT = 13800
export const PUSH_MS = 1400
export const END_MS = 26600

/** The years that the wheel holds. */
export const YEARS = 120

const ROLL_T_S = (END_MS - ROLL0) / 1000
const ROLL_MONTHS = 360
/** Months per second, when the wheel starts to roll and at the end. */
const V0 = 1
const V1 = (2 * ROLL_MONTHS) / ROLL_T_S - V0

/** How many months the wheel has rolled. It speeds up evenly, and rests a little on each month. */
export function monthsRolled(ms: number) {
  const s = Math.max(0, (ms - ROLL0) / 1000)
  const months = s <= ROLL_T_S ? V0 * s + ((V1 - V0) / (2 * ROLL_T_S)) * s ** 2 : ROLL_MONTHS + V1 * (s - ROLL_T_S)
  const whole = Math.floor(months)
  // Whatever month it began with, it stays on its last year.
  return Math.min(YEARS * 12 - 14, whole + smoothstep(0, 1, months - whole))
}

/** Which year stands in the window, that many months after January of the first one: it turns with December. */
export const yearRow = (months: number) => Math.floor(months / 12) + clamp((months % 12) - 11, 0, 1)

export const pushEase = Easing.inOut(Easing.cubic)

/** The tops of the words that push in one below the other, and of the line above the last: always centred. */
export function stackTops(ms: number, boxHeight: number, lineH: number, gapH: number) {
  const pushed = (at: number) => pushEase(clamp((ms - at) / PUSH_MS, 0, 1))
  const gap = gapH * pushed(LINE_AT)
  const now = (boxHeight - lineH * (1 + pushed(GOT_AT) + pushed(LEAVE_AT)) - gap) / 2
  const soon = now + lineH
  const afterSoon = soon + lineH * pushed(GOT_AT)
  return { now, soon, line: afterSoon + gap / 2 - 1, later: afterSoon + gap }
}
