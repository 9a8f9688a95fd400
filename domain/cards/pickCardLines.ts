import { kept, left } from '@/data/cards/lines/besideDeath'
import { anniversary, valentine } from '@/data/cards/lines/besidesLovers'
import { CARD_LINES } from '@/data/cards/lines/cardLines'
import { oneOf } from '@/domain/math/draw'
import { fnv1a, mulberry32 } from '@/domain/math/seededRandom'
import { besideIn } from './cardSeed'

const BESIDE_DEATH = { left, kept }
const AMONG_OTHERS: typeof CARD_LINES = { ...CARD_LINES, anniversary, valentine }

function poolsFor(event: string, seed: string) {
  const beside = besideIn(seed)
  if (beside === 'others') return AMONG_OTHERS[event]
  return beside ? BESIDE_DEATH[beside] : CARD_LINES[event]
}

/** A card's two lines, the same for one seed on every device, so that no letter stores them. An unknown occasion has none. */
export function pickCardLines(event: string, seed: string): string[] {
  const pools = Object.hasOwn(CARD_LINES, event) && poolsFor(event, seed)
  if (!pools) return []
  const { a, b, c } = pools
  const random = mulberry32(fnv1a([...`${event}:${seed}`]))
  const lineOf = (lines: string[]) => oneOf(lines, random()) ?? ''
  const first = lineOf([...a, ...b])
  return [first, lineOf([...b, ...c].filter(line => line !== first))]
}
