// How a sealed letter looks from outside. Telling one needs no cipher; sealing and opening are in sealEnvelope.ts.

export const SEAL_PREFIX = 'seal1:'

/** Stored in the clear, in the place of the real title. */
export const SEALED_TITLE = '봉인된 편지'

export const isSealedBody = (body: unknown) => typeof body === 'string' && body.startsWith(SEAL_PREFIX)
