import { between, seededRandom } from '@/domain/math/seededRandom'

export const POSTMARK_HEIGHT = 96
/** The ring and the waves beside it, as a multiple of the height. */
export const POSTMARK_ASPECT = 2.1

export const POST_OFFICE = '벨루 우체국'
export const POSTMARK_INKS = { light: { color: '#3E4C6B', opacity: 0.62 }, dark: { color: '#B9C7E6', opacity: 0.8 } }
/** Where the ring has taken ink, and the waves beside it. */
export const POSTMARK_RING_DASHES = '120 5 90 4 140 6'
export const POSTMARK_WAVES = [42, 54, 66, 78].map(y => `M106 ${y}q9 -7 18 0t18 0t18 0t18 0`).join('')

/** Where a letter is stamped: beside its sign-off, or at the right or left of the gap above that. */
export type PostmarkZone = 'sign' | 'gap' | 'gapLeft'

export function postmarkZone(seed: string): PostmarkZone {
  const share = seededRandom(`${seed}:zone`)()
  if (share < 1 / 3) return 'sign'
  return share < 2 / 3 ? 'gap' : 'gapLeft'
}

/** No hand stamps twice in the same place. */
function postmarkJitter(seed: string) {
  const random = seededRandom(seed)
  return { dx: between(random(), -45, 3), dy: between(random(), -20, 50), angle: between(random(), -20, 20) }
}

const leftEdge = (isAtRight: boolean, share: number, width: number) =>
  isAtRight
    ? between(share, 0.75 * width, Math.max(0.75 * width, width + 20 - POSTMARK_HEIGHT * POSTMARK_ASPECT))
    : between(share, -45, 3)

/** How far the mark's box may reach up out of the gap: its ink still keeps clear of the last words. */
export const POSTMARK_RISE = 8

/** From the left edge of a paper of that width, and from the top of the sign-off or of the gap, as the zone says. */
export function postmarkPlace(seed: string, width: number, gapHeight: number, zone = postmarkZone(seed)) {
  if (zone === 'sign') {
    const { dx, dy, angle } = postmarkJitter(seed)
    return { left: dx, top: Math.max(dy - 24, -gapHeight), angle }
  }
  const isAtRight = zone === 'gap'
  const random = seededRandom(`${seed}:${isAtRight ? 'gap' : 'gapL'}`)
  const lowest = gapHeight + 20 - POSTMARK_HEIGHT
  // At the right stands the sign-off. Last words seldom reach so far: out of a low gap, the mark goes up.
  const highest = isAtRight ? Math.min(-POSTMARK_RISE, lowest) : -POSTMARK_RISE
  return {
    left: leftEdge(isAtRight, random(), width),
    top: between(random(), highest, Math.max(highest, lowest)),
    angle: between(random(), -20, 20),
  }
}

/** From the left edge of a postcard or card, and from the top of the room that its sign-off keeps free of words. */
export function postcardPostmarkPlace(seed: string, room: number) {
  const random = seededRandom(`${seed}:pc`)
  return {
    left: leftEdge(false, random(), 0),
    top: random() * Math.max(0, room - POSTMARK_HEIGHT),
    angle: between(random(), -20, 20),
  }
}
