import { CARD_EVENTS, type CardEvent } from '@/data/cards/cardEvents'
import { isHex6, veluBrightness } from '@/domain/wallet/veluColor'

export const cardEventById = (id: string) => CARD_EVENTS.find(event => event.id === id) ?? null

/** The brand's own card, which has the sender's colour and a font of its own. */
export const isVeluCard = (id: string) => id === 'velu'

/** The look of a card. Both values come from its sender, so an unknown occasion or a colour that is none still draws. */
export function cardEventView(id: string, bg?: string | null): CardEvent {
  const event = cardEventById(id) ?? CARD_EVENTS[0]
  const hasOwnColor = isVeluCard(id) && isHex6(bg)
  return hasOwnColor ? { ...event, bg: bg.toUpperCase() } : event
}

export const cardIsLight = (id: string, bg?: string | null) =>
  cardEventById(id) !== null && veluBrightness(cardEventView(id, bg).bg) > 0.7

export const cardCopyrightColor = (id: string, bg?: string | null) =>
  cardIsLight(id, bg) ? 'rgba(24,28,32,0.5)' : 'rgba(255,255,255,0.4)'
