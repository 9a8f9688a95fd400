import { getRandomValues } from 'expo-crypto'

/** From the system's secure source. Not by `getRandomBytes`, which may fall back to `Math.random` in development. */
export const randomBytes = (count: number): Uint8Array => getRandomValues(new Uint8Array(count))
