import { steadyMs } from '@/device/system/clock'
import { getSheetOpenCount } from './toast'

/** As long as a second press may follow the first, and about as long as it takes to read what has come. */
const UNREAD_MS = 1000
/** Nobody is kept waiting longer, however often they press: by then they mean what they see. */
const UNREAD_AT_MOST_MS = 2000
/** As long as a page slides in. */
const SLIDE_MS = 500

type Spot = { x: number; y: number }

let lastSpot: Spot | null = null
/** When something came, or went and uncovered what lay beneath. */
let changedAt = Number.NEGATIVE_INFINITY
/** Since when it could have been read in peace; null once it has been pressed. */
let unreadSince: number | null = null
let isBlind = false

const isWithin = (ms: number, since: number) => steadyMs() - since < ms
const isUnread = () =>
  unreadSince !== null && isWithin(UNREAD_MS, unreadSince) && isWithin(UNREAD_AT_MOST_MS, changedAt)

/** Tells that there may now be something else under the finger than a moment ago. */
export const noteChange = () => {
  changedAt = steadyMs()
  unreadSince = changedAt
}

/**
 * Hears of every press first, and tells whether it is to be ignored. Whoever presses the same spot again, because nothing
 * seems to happen, doesn't mean what has just come there: such a press is blind, and begins the wait anew. Where what is
 * ignored can't scroll a page either (`canScroll`), a page that stands takes it, but for its main button.
 */
export function refusesPress(spot: Spot | null, reach: number, canScroll: boolean) {
  const isAgain = !!spot && !!lastSpot && Math.hypot(spot.x - lastSpot.x, spot.y - lastSpot.y) <= reach
  isBlind = isAgain && isUnread()
  const isRefused = isBlind && (canScroll || getSheetOpenCount() > 0 || isWithin(SLIDE_MS, changedAt))
  lastSpot = spot
  unreadSince = isBlind ? steadyMs() : null
  return isRefused
}

/** Whether the touch that has just ended was blind. Keys and screen readers press without one. */
export const wasBlindPress = () => isBlind && isUnread()

/** Where the latest press was, in the window; null for a key. */
export const getLastSpot = () => lastSpot
