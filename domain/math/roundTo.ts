/** To so many decimals, halves going up. */
export const roundTo = (x: number, decimals: number) => Math.round(x * 10 ** decimals) / 10 ** decimals
