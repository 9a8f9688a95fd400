import { clamp } from './clamp'

/** 0 up to `from`, 1 beyond `to`, and between them a slope that begins and ends gently. */
export function smoothstep(from: number, to: number, x: number) {
  const t = clamp((x - from) / (to - from), 0, 1)
  return t * t * (3 - 2 * t)
}
