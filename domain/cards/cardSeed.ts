/** A card's lines are drawn by its seed alone, the same on every device. Beside a death they are others, and it says so. */
export const seedBeside = (death: 'left' | 'kept', letterId: string) => `${death} ${letterId}`

/** The lines that such a seed asks for. */
export const deathBeside = (seed: string) => (/^(left|kept) /.exec(seed)?.[1] as 'left' | 'kept' | undefined) ?? null
