/*
 * Checks the price and content of each pack, and which one is offered for a gap.
 */
import { packFor, VELU_PACKS } from './prices'

test.each([
  ['velu_100', 1000, 100],
  ['velu_300', 3000, 300],
  ['velu_500', 5000, 500],
  ['velu_1000', 10000, 1030],
  ['velu_2000', 20000, 2100],
  ['velu_3000', 30000, 3240],
  ['velu_5000', 50000, 5500],
])('%s costs %i won and credits %i ml', (id, priceKrw, totalMl) =>
  expect(VELU_PACKS.find(pack => pack.id === id)).toMatchObject({ priceKrw, totalMl }),
)

// 600 ml is more than the pack of 500 holds, and 6000 more than the largest, which is then offered
// anyway.
test.each([
  [100, 'velu_100'],
  [600, 'velu_1000'],
  [6000, 'velu_5000'],
])('a gap of %i ml is filled from %s', (ml, id) => expect(packFor(ml).id).toBe(id))
