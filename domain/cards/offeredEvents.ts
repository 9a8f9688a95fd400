import { CARD_EVENTS, type CardEvent } from '@/data/cards/cardEvents'
import { cardEventView, isVeluCard } from './cardEvents'
import { cardEventInSeason, daysLeft, daysToStart, hasSeason } from './seasons'
import { zodiacPopup } from './zodiac'

/** An occasion in the picker. The zodiac year's is there for some weeks only, with the arts of its animal. */
export type OfferedEvent = CardEvent & { popup?: true; popupYear?: number; popupArts?: string[] }

type Options = {
  owner?: boolean
  /** Shows the zodiac occasion of another day. Seasons keep to the real one. */
  zodiacAt?: Date
}

const VELU_PLACE = 2

function zodiacEvent(date: Date): OfferedEvent | null {
  const popup = zodiacPopup(date)
  if (!popup) return null
  const { label, repArt, line, title, body, year, arts } = popup
  return {
    ...cardEventView('zodiac'),
    label,
    repArt,
    line,
    sample: { title, body },
    popup: true,
    popupYear: year,
    popupArts: arts,
  }
}

/** First what is in season and ends soonest, then what suits any day, then the seasons to come. */
export function orderedCardEvents(date: Date, { owner = false, zodiacAt = date }: Options = {}) {
  const offered = CARD_EVENTS.filter(({ id, legacy, ownerOnly }) => id !== 'zodiac' && !legacy && (owner || !ownerOnly))
  const current = offered.filter(({ id }) => cardEventInSeason(id, date))
  const coming = offered.filter(event => hasSeason(event.id) && !current.includes(event))
  const order: OfferedEvent[] = [
    ...current.sort((a, b) => daysLeft(a.id, date) - daysLeft(b.id, date)),
    ...offered.filter(({ id }) => !hasSeason(id)),
    ...coming.sort((a, b) => daysToStart(a.id, date) - daysToStart(b.id, date)),
  ]
  const zodiac = zodiacEvent(zodiacAt)
  if (zodiac) order.splice(order.findIndex(({ id }) => id === 'christmas') + 1, 0, zodiac)
  const velu = order.splice(
    order.findIndex(({ id }) => isVeluCard(id)),
    1,
  )
  order.splice(VELU_PLACE, 0, ...velu)
  return order
}
