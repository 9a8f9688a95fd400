/** A sender whose letters the user doesn't want. */
export type BlockEntry = { id: string; phone: string; name: string }
