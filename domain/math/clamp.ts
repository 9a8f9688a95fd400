/** The nearest number from `lo` to `hi`. */
export const clamp = (x: number, lo: number, hi: number) => Math.min(hi, Math.max(lo, x))
