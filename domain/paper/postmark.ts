import { between, seededRandom } from '@/domain/seededRandom'

export const POSTMARK_HEIGHT = 96
/** The ring and the waves beside it, as a multiple of the height. */
export const POSTMARK_ASPECT = 2.1

/** Where a letter is stamped: beside its sign-off, or at the right or left of the gap above that. */
export function postmarkZone(seed: string): 'sign' | 'gap' | 'gapLeft' {
  const share = seededRandom(`${seed}:zone`)()
  if (share < 1 / 3) return 'sign'
  return share < 2 / 3 ? 'gap' : 'gapLeft'
}

/** No hand stamps twice in the same place. */
export function postmarkJitter(seed: string) {
  const random = seededRandom(seed)
  return { dx: between(random(), -45, 3), dy: between(random(), -20, 50), angle: between(random(), -20, 20) }
}

/** From the left edge of a paper of that width, and from the top of the sign-off or of the gap, as the zone says. */
export function postmarkPlace(seed: string, width: number, gapHeight: number) {
  const zone = postmarkZone(seed)
  if (zone === 'sign') {
    const { dx, dy, angle } = postmarkJitter(seed)
    return { left: dx, top: dy - 24, angle }
  }
  const random = seededRandom(`${seed}:${zone === 'gap' ? 'gap' : 'gapL'}`)
  const rightmost = Math.max(0.75 * width, width + 20 - POSTMARK_HEIGHT * POSTMARK_ASPECT)
  return {
    left: zone === 'gap' ? between(random(), 0.75 * width, rightmost) : between(random(), -45, 3),
    top: between(random(), -51, Math.max(-51, gapHeight + 26 - POSTMARK_HEIGHT)),
    angle: between(random(), -20, 20),
  }
}
