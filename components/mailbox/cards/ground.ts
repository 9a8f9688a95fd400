import { cardIsLight } from '@/domain/cards/cardEvents'
import type { CardSpec } from '@/domain/records/letters/card'
import type { PostcardSpec } from '@/domain/records/letters/postcard'

/** What the first row of a card lies on. Only paper changes with the theme. */
export type Ground = 'paper' | 'light' | 'picture'

export const INK_ON_LIGHT = '#2A2030'

export function groundOf(card: CardSpec | null | undefined, postcard: PostcardSpec | null): Ground {
  if (!card) return postcard ? 'picture' : 'paper'
  return cardIsLight(card.event, card.bg) ? 'light' : 'picture'
}
