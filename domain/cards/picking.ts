import { cardArtList, orderArts } from './arts'
import type { OfferedEvent } from './offeredEvents'
import { isOtherYearsAnimal } from './zodiac'

const SWIPE_PX = 56
const SWIPE_PX_PER_S = 650
const CARD_RATIO = 1.32
const WIDTH_SHARE = 0.622

/** The day whose zodiac occasion is shown ahead of its time: one on which the next new year is being greeted. */
export const zodiacPreviewDate = (now: Date) => (now.getMonth() < 2 ? now : new Date(now.getFullYear(), 11, 5))

/** The arts of an occasion, in the order that `seed` gives them, but the animals of other years last. */
export function offeredArts({ id, popupArts }: OfferedEvent, seed: number, date: Date) {
  const arts = cardArtList(id).filter(art => popupArts?.includes(art.id) ?? true)
  const isLate = (art: { id: string }) => isOtherYearsAnimal(art.id, date)
  return orderArts(arts, seed).sort((a, b) => Number(isLate(a)) - Number(isLate(b)))
}

/** Where a swipe leads: to the left is on to the next card. Null when it was both too short and too slow. */
export function swipeDirection(px: number, pxPerS: number) {
  if (Math.abs(px) <= SWIPE_PX && Math.abs(pxPerS) <= SWIPE_PX_PER_S) return null
  return px < 0 ? 1 : -1
}

export const cardSize = (width: number) => ({ width: Math.round(width), height: Math.round(width * CARD_RATIO) })

/** The card in the picker: as high as its stage allows, and narrow enough to show its neighbour pages when open. */
export const previewSize = (stageWidth: number, stageHeight: number) =>
  cardSize(Math.max(0, Math.round(Math.min(WIDTH_SHARE * stageWidth, stageHeight / CARD_RATIO))))
