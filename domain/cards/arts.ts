import { CARD_ART } from '@/data/cardArt/registry'
import { mulberry32 } from '@/domain/math/seededRandom'

const artsOf = (family: string) => (Object.hasOwn(CARD_ART, family) && CARD_ART[family]) || []

/** The arts that the picker may offer for an occasion. */
export const cardArtList = (event: string) =>
  event === 'kidsteacher' ? [...artsOf('kids'), ...artsOf('teacher')] : artsOf(event)

/** Shuffled, in the same way for the same seed: each place, from the last, is swapped with one up to it. */
export function orderArts<Art>(arts: readonly Art[], seed: number) {
  const random = mulberry32(seed)
  const order = [...arts]
  for (let place = order.length - 1; place > 0; place--) {
    const other = Math.floor(random() * (place + 1))
    const [one, another] = [order[place], order[other]]
    if (one !== undefined && another !== undefined) [order[place], order[other]] = [another, one]
  }
  return order
}
