// An amount of 벨루 is shown as full bottles of two sizes and what is left.

const BIG_ML = 1000
export const SMALL_ML = 100

type VeluBottleSplit = { big: number; small: number; remainder: number }

export function splitVelu(ml: number | null | undefined): VeluBottleSplit {
  const whole = Math.max(0, Math.floor(ml ?? 0))
  const rest = whole % BIG_ML
  return { big: Math.floor(whole / BIG_ML), small: Math.floor(rest / SMALL_ML), remainder: rest % SMALL_ML }
}

/** How full the last bottle is, from 0 to 1. */
export function lastBottleLevel(ml: number | null | undefined): number {
  const { big, small, remainder } = splitVelu(ml)
  return remainder === 0 && big + small > 0 ? 1 : remainder / SMALL_ML
}
