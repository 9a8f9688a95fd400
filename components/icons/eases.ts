import { clamp } from '@/domain/math/clamp'

// Every ease holds 0 before its start and 1 after its end, so `eio((ms - start) / duration)` can be asked at any time.

export const cl = (x: number) => clamp(x, 0, 1)
/** Cubic ease-in. */
export const ei = (x: number) => cl(x) ** 3
/** Cubic ease-out. */
export const eo = (x: number) => 1 - ei(1 - x)
/** Cubic ease-in-out. */
export const eio = (x: number) => (x < 0.5 ? ei(2 * x) / 2 : 1 - ei(2 - 2 * x) / 2)
/** Quadratic ease-in-out. */
export const eio2 = (x: number) => (x < 0.5 ? 2 * cl(x) ** 2 : 1 - 2 * cl(1 - x) ** 2)
/** Ease-out that swings past 1 and settles back. */
export function eob(x: number, overshoot: number) {
  const left = 1 - cl(x)
  return 1 - left ** 2 * ((overshoot + 1) * left - overshoot)
}

export const lerp = (from: number, to: number, share: number) => from + (to - from) * share
