import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'
import { useScreenActive } from '@/components/kit/screens/active'
import { windowSize } from '@/device/drawing/windowSize'

const LOOK_MS = 400
const FIRST_LOOK_MS = 60
/** A card so near the window already moves, so that it doesn't start in plain sight. */
const MARGIN = 160

type WatchedCard = { view: RefObject<View | null>; report: (isNear: boolean) => void; looksToSkip: number }

// One timer serves all cards.
const cards = new Set<WatchedCard>()
let timer: ReturnType<typeof setInterval> | undefined

function lookAt(card: WatchedCard) {
  if (card.looksToSkip > 0) {
    card.looksToSkip--
    return
  }
  card.view.current?.measureInWindow((_, y, width, height) => {
    if (!cards.has(card) || !(width > 0 && height > 0)) return
    const windowHeight = windowSize().height
    const distance = Math.max(-(y + height), y - windowHeight) - MARGIN
    card.looksToSkip = distance > 3 * windowHeight ? 7 : distance > windowHeight ? 3 : 0
    card.report(distance <= 0)
  })
}

function watch(card: WatchedCard) {
  if (cards.size === 0) timer = setInterval(() => cards.forEach(lookAt), LOOK_MS)
  cards.add(card)
  const firstLook = setTimeout(() => lookAt(card), FIRST_LOOK_MS)
  return () => {
    clearTimeout(firstLook)
    cards.delete(card)
    if (cards.size === 0) clearInterval(timer)
    card.report(false)
  }
}

/** Whether a card should move. One in a list does so only near the window, while its screen and the app are in front. */
export function useCardLive(view: RefObject<View | null>, isInList: boolean) {
  const isWatched = useScreenActive() && isInList
  const [isNear, setIsNear] = useState(false)
  useEffect(() => (isWatched ? watch({ view, report: setIsNear, looksToSkip: 0 }) : undefined), [view, isWatched])
  return !isInList || isNear
}
