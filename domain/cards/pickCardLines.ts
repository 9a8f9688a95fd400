import { CARD_LINES } from '@/data/cards/lines/cardLines'
import { oneOf } from '@/domain/math/draw'
import { fnv1a, mulberry32 } from '@/domain/math/seededRandom'

/** A card's two lines, the same for one seed on every device, so that no letter stores them. An unknown list has none. */
export function pickCardLines(list: string, seed: string): string[] {
  const pools = Object.hasOwn(CARD_LINES, list) && CARD_LINES[list]
  if (!pools) return []
  const { a, b, c } = pools
  const random = mulberry32(fnv1a([...`${list}:${seed}`]))
  const lineOf = (lines: string[]) => oneOf(lines, random()) ?? ''
  const first = lineOf([...a, ...b])
  return [first, lineOf([...b, ...c].filter(line => line !== first))]
}
