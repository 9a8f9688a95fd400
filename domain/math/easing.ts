import { clamp } from './clamp'

/** Begins fast and ends gently; holds 0 before its start and 1 after its end. */
export const easeOutCubic = (share: number) => 1 - (1 - clamp(share, 0, 1)) ** 3

/** 0 up to `from`, 1 beyond `to`, and between them a slope that begins and ends gently. */
export function smoothstep(from: number, to: number, x: number) {
  const t = clamp((x - from) / (to - from), 0, 1)
  return t * t * (3 - 2 * t)
}
