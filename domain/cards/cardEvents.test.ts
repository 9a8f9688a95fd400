/*
 * Runs the card lookups against the real occasions and arts, so a change to that data shows up
 * here as well. An id and a sender's colour go through `cardEventView` and `cardIsLight`, and an
 * occasion's name through `cardArtList`, whose list `orderArts` then shuffles.
 */
import { CARD_EVENTS } from '@/data/cards/cardEvents'
import { cardArtList, orderArts } from './arts'
import { cardEventView, cardIsLight } from './cardEvents'

// A `velu` card takes a colour only with all six digits, and gives it back in capitals. The
// unknown `halloween` borrows the first occasion's #FFD7E4, which is light on a birthday card, yet
// it counts as not light because its id is not found.
test.each([
  ["the brand's card takes the sender's colour", 'velu', '#f0e0d0', '#F0E0D0', true],
  ['but no short one', 'velu', '#fff', '#2B3A4A', false],
  ['and nothing that only begins like one', 'velu', '#FFFFFF;x', '#2B3A4A', false],
  ['another card keeps its own', 'birthday', '#000000', '#FFD7E4', true],
  ['an occasion that is no longer offered still draws', 'kidsteacher', undefined, '#ECFFFF', true],
  ['grey is light enough', 'zodiac', undefined, '#C4C2BF', true],
  ['an unknown occasion looks like a birthday, but is not light', 'halloween', undefined, '#FFD7E4', false],
])('%s', (_, id, bg, shown, isLight) => {
  expect([cardEventView(id, bg).bg, cardIsLight(id, bg)]).toEqual([shown, isLight])
})

const offers = (event: string, art: string) => cardArtList(event).some(({ id }) => id === art)

test('every occasion is represented by one of its own arts', () => {
  expect(CARD_EVENTS.filter(({ id, repArt }) => !offers(id, repArt))).toEqual([])
})

// Every object inherits `constructor`, so a lookup that did not ask for own keys would find a
// function there instead of no arts.
test.each([
  ['kids', 'ktstar', false],
  ['kidsteacher', 'ktstar', true],
  ['kidsteacher', 'toycar', true],
  ['constructor', 'cake', false],
])('a %s card with the art %s', (event, art, isOffered) => expect(offers(event, art)).toBe(isOffered))

test('a seed decides the order of the arts, and the registry keeps its own', () => {
  expect([1, 42].map(seed => orderArts([...'abcde'], seed).join(''))).toEqual(['ecbad', 'aecbd'])
  // The result is dropped on purpose: `cardArtList` hands out the registry's own array here, so a
  // shuffle in place would move 'santa' for all later callers.
  orderArts(cardArtList('christmas'), 1)
  expect(cardArtList('christmas')[0]?.id).toBe('santa')
})
