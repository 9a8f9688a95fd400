import { isPartner, type Named } from '@/domain/people/kin'
import type { CardSpec } from '@/domain/records/letters/card'

/** What decides besides the occasion which lines a card may bear: a death, or that it goes to others than lovers. */
export type Beside = 'left' | 'kept' | 'others'

const FOR_LOVERS = ['anniversary', 'valentine']

type CardLetter = { id?: string; card: CardSpec; recipients?: readonly Named[] }

/**
 * A card's lines are drawn by its seed alone, the same on every device. It is chosen together with the card, so that the
 * preview shows the lines that arrive; older letters have none but their id.
 */
export function cardSeed({ id = 'draft', card, recipients = [] }: CardLetter, death?: 'left' | 'kept' | false) {
  const seed = card.seed ?? id
  const isForOthers = FOR_LOVERS.includes(card.event) && !recipients.every(isPartner)
  const beside: Beside | false = death || (isForOthers && 'others')
  return beside ? `${beside} ${seed}` : seed
}

/** The lines that such a seed asks for. */
export const besideIn = (seed: string) => (/^(left|kept|others) /.exec(seed)?.[1] as Beside | undefined) ?? null
