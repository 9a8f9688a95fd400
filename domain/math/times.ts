/**
 * Builds an array by calling make with each index from 0 to count - 1.
 */
export const times = <T>(count: number, make: (index: number) => T) => Array.from({ length: count }, (_, i) => make(i))
