/*
 * Checks which list of lines a card is given on its writer's side: one for others than lovers, one
 * for a death, or none, so that the occasion's own lines apply. `linedCard` decides by the
 * recipients and `ownCard` by the letter's state, and each list they name must exist in
 * `CARD_LINES`.
 */
import { CARD_LINES } from '@/data/cards/lines/cardLines'
import type { ComposeDraft } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { linedCard, ownCard } from './linedCard'

/**
 * 나 gets the id by which `linedCard` knows the writer and leaves them out; anybody else has their
 * name as id.
 */
const to = (...people: [name: string, relation: string][]) =>
  people.map(([name, relation]) => ({ id: name === '나' ? 'self' : name, name, relation }) as Recipient)

// A copy to oneself does not spoil a card to a spouse, but a card to oneself alone has no lover
// left among its recipients and takes the lines for others.
test.each([
  ['anniversary', to(['아내', '배우자']), undefined],
  ['anniversary', to(['아내', '배우자'], ['나', '']), undefined],
  ['anniversary', to(['장모님', '장모']), 'anniversaryOfOthers'],
  ['anniversary', to(['아내', '배우자'], ['지우', '딸']), 'anniversaryOfOthers'],
  ['anniversary', to(['나', '']), 'anniversaryOfOthers'],
  ['valentine', to(['김영수 대리님', '동료']), 'valentineToOthers'],
  ['birthday', to(['장모님', '장모']), undefined],
])('only lovers read the lines for lovers: %s, %j', (event, recipients, lines) => {
  // The card has no seed of its own, so the letter's id becomes it. `toEqual` ignores undefined
  // keys, so a card without `lines` passes too.
  expect(linedCard({ id: '1', card: { event }, recipients })).toEqual({ event, seed: '1', lines })
  if (lines) expect(CARD_LINES).toHaveProperty(lines)
})

// `isKept` is asked first, so the last letter gets its lines although its mode is a plain date. A
// letter already sent no longer speaks from the dead, whatever its mode.
test.each<[string, ComposeDraft, boolean, string | undefined]>([
  ['waits for its writer’s death', { deliveryMode: 'after_death' }, false, 'fromTheDead'],
  ['is a promise', { deliveryMode: 'age', deliveryAge: 20, deferIfAlive: false }, false, undefined],
  ['was sent early after all', { deliveryMode: 'after_death', status: 'sent' }, false, undefined],
  ['is for the dead', { deliveryMode: 'date' }, true, 'toTheDead'],
])('on a letter that %s, the writer sees the lines that suit it', (_, letter, isKept, lines) => {
  expect(ownCard({ ...letter, card: { event: 'birthday', seed: '7' } }, isKept)).toEqual({
    event: 'birthday',
    seed: '7',
    lines,
  })
  if (lines) expect(CARD_LINES).toHaveProperty(lines)
})
