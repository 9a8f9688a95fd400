/** Gives the next number from 0 up to, but not including, 1. */
export type Random = () => number

/** Numbers that look random and are the same for one seed on every device: a hash of it starts a mulberry32. */
export function seededRandom(seed: string): Random {
  let hash = 1779033703 ^ seed.length
  for (let at = 0; at < seed.length; at++) {
    hash = Math.imul(hash ^ seed.charCodeAt(at), 3432918353)
    hash = (hash << 13) | (hash >>> 19)
  }
  return mulberry32(hash ^ (hash >>> 16))
}

/** The 32-bit FNV-1a hash of a text, taken over its UTF-16 units, or over its code points when given as characters. */
export function fnv1a(text: string | string[]): number {
  let hash = 2166136261
  for (let at = 0; at < text.length; at++) hash = Math.imul(hash ^ (text[at]?.codePointAt(0) ?? 0), 16777619)
  return hash >>> 0
}

/** The published generator of that name; only the lower 32 bits of the seed count. */
export function mulberry32(seed: number): Random {
  let state = seed
  return () => {
    state = (state + 1831565813) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** From 0 to 1, by the number alone: particles are the same whenever they are drawn. */
export function sineNoise(k: number) {
  const value = Math.sin(k * 9301 + 49297) * 233280
  return value - Math.floor(value)
}

/** What lies that share of the way from one number to the other. */
export const between = (share: number, from: number, to: number) => from + share * (to - from)
