/*
 * Holds the state of the card picker and derives the finished `CardSpec` from it. State is kept
 * for the occasion, the wanted art and a seed; the event, the offered arts, the live figures and
 * the colours are worked out from these on each render. The choosing functions move the chip rows,
 * give haptics and pass the state change to `slide`, except for a tapped art, which is set
 * directly.
 */
import { useEffect, useMemo, useState } from 'react'
import { useVeluLiveAvailability, useVeluLiveSnapshot } from '@/components/cards/live/useOwnFigures'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { useContentWidth } from '@/components/kit/scale'
import { spacing } from '@/components/kit/theme'
import { useToday } from '@/device/system/clock'
import { selectionHaptic } from '@/device/system/haptics'
import { cardEventView, isVeluCard } from '@/domain/cards/cardEvents'
import { hiddenVeluArt } from '@/domain/cards/liveArt'
import { type OfferedEvent, orderedCardEvents } from '@/domain/cards/offeredEvents'
import { offeredArts, zodiacPreviewDate } from '@/domain/cards/picking'
import { veluCardBg } from '@/domain/cards/veluCardColors'
import type { CardSpec } from '@/domain/records/letters/card'
import { useAppFeatures } from '@/services/app/features'
import { useAuthStore } from '@/stores/account/auth'
import { useVeluColor } from '@/stores/look/veluColor'
import { type Direction, useCardSlide } from './useCardSlide'

const INTRO = { introPeek: true, introPad: spacing.lg, introEaseOutMs: 1200, introPauseMs: 350 }

function useOfferedEvents(today: Date) {
  const { zodiacPreview } = useAppFeatures()
  const isOwner = useAuthStore(store => !!store.user?.isOwner)
  return useMemo(
    () =>
      orderedCardEvents(today, {
        owner: isOwner || zodiacPreview,
        zodiacAt: zodiacPreview ? zodiacPreviewDate(today) : today,
      }),
    [isOwner, zodiacPreview, today],
  )
}

/** The card being picked, beginning with the one that a link has `asked` for, and the ways to go on to another. */
export function useCardChoice(asked: { event?: string | string[]; art?: string | string[] }) {
  const today = useToday()
  const events = useOfferedEvents(today)
  // Runs on the first render only, so a later change of the list does not move the choice. An id
  // that is not offered, or a repeated parameter that comes as an array, gives the first event.
  const [firstEventId] = useState(() => {
    const wanted = asked.event === 'kidsteacher' ? 'kids' : asked.event
    return (events.find(({ id }) => id === wanted) ?? events[0])?.id ?? ''
  })
  const [eventId, setEventId] = useState(firstEventId)
  // It outlasts a change of occasion, and waits for a live art whose figures are yet to come.
  const [chosenArt, setChosenArt] = useState(asked.art)
  // A whole number from 0 to 2^31 - 1, fixed for the visit. The offered arts and the card both use
  // it, so a new one on each render would reshuffle the arts.
  const [seed] = useState(() => Math.floor(Math.random() * 2 ** 31))

  // The list can change while the picker is open, for example with the day, and the chosen id may
  // then be missing.
  const event: OfferedEvent = events.find(({ id }) => id === eventId) ?? cardEventView('birthday')
  const isVelu = isVeluCard(event.id)
  const availability = useVeluLiveAvailability(isVelu)
  const arts = offeredArts(event, seed, today).filter(({ id }) => !hiddenVeluArt(id, availability))
  // If the wanted art is not offered, the first one stands in without overwriting `chosenArt`. The
  // wanted art therefore returns as soon as its occasion or its figures do.
  const art = (arts.find(({ id }) => id === chosenArt) ?? arts[0])?.id
  const live = useVeluLiveSnapshot(isVelu ? art : undefined)
  const color = useVeluColor()
  const userId = useAuthStore(store => store.user?.id)
  // Parts that do not apply are left out altogether, so the draft holds no keys with undefined
  // values.
  const card: CardSpec = {
    event: event.id,
    ...(art && { art }),
    ...(isVelu && { bg: veluCardBg(color, userId) }),
    ...(live && { live }),
    seed: String(seed),
  }

  const width = useContentWidth()
  const { offset, slide, bump } = useCardSlide()
  const eventRow = useAutoScrollChip(INTRO)
  const artRow = useAutoScrollChip()
  useEffect(() => eventRow.scrollToChip(firstEventId), [eventRow, firstEventId])

  // A press on the current occasion only scrolls its chip into view. For another, the art row goes
  // back to its start, as the arts will be different ones.
  const chooseEvent = (next: string) => {
    eventRow.scrollToChip(next, spacing.lg)
    if (next === event.id) return
    selectionHaptic()
    artRow.scrollRef.current?.scrollTo({ x: 0 })
    // The direction follows the order of the chips: from the third to the fifth it is 1, from the
    // third to the first -1.
    const direction = events.findIndex(({ id }) => id === next) > events.indexOf(event) ? 1 : -1
    slide(direction, width, () => setEventId(next))
  }
  const chooseArt = (next: string) => {
    if (next !== art) selectionHaptic()
    artRow.scrollToChip(next, spacing.lg)
    setChosenArt(next)
  }
  const goArt = (direction: Direction) => {
    // Before the first and after the last art the index finds nothing, and the card bumps instead
    // of wrapping round.
    const next = arts[arts.findIndex(({ id }) => id === art) + direction]?.id
    if (!next) return bump(direction)
    selectionHaptic()
    artRow.scrollToChip(next, spacing.lg)
    slide(direction, width, () => setChosenArt(next))
  }
  return { card, event, events, arts, offset, eventRow, artRow, chooseEvent, chooseArt, goArt }
}
