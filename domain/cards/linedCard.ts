import { isAfterDeath } from '@/domain/delivery/modes'
import { isPartner } from '@/domain/people/kin'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { CardSpec } from '@/domain/records/letters/card'
import type { ComposeDraft } from '@/domain/records/letters/message'

/** Days of lovers, on which others get cards as well. */
const FOR_OTHERS: Record<string, string> = { anniversary: 'anniversaryOfOthers', valentine: 'valentineToOthers' }

/**
 * A letter's card with all that decides its two lines. That depends on whom the letter is for, which its writer's side
 * knows: a reader gets it with the card.
 */
export function linedCard(
  { id, card, recipients = [] }: Pick<ComposeDraft, 'id' | 'card' | 'recipients'>,
  death?: 'fromTheDead' | 'toTheDead' | false,
): CardSpec | null {
  if (!card) return null
  const others = recipients.filter(person => !isSelfRecipientId(person.id))
  const isToLovers = others.length > 0 && others.every(isPartner)
  const lines = death || (!isToLovers && FOR_OTHERS[card.event])
  return { seed: id, ...card, ...(lines && { lines }) }
}

/** The same for its writer, while they live. `isKept` since all whom it is for have died. */
export const ownCard = (letter: ComposeDraft, isKept?: boolean) =>
  linedCard(letter, isKept ? 'toTheDead' : letter.status !== 'sent' && isAfterDeath(letter) && 'fromTheDead')
