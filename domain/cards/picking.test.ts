/*
 * Checks what the picker does with a swipe, a stage size and a date. The sizes and directions are
 * plain sums, while the zodiac and new-year cases run through the real arts and occasions and so
 * depend on that data.
 */
import { ZODIAC } from '@/data/cards/zodiacAnimals'
import { cardEventView } from './cardEvents'
import { orderedCardEvents } from './offeredEvents'
import { offeredArts, previewSize, swipeDirection, zodiacPreviewDate } from './picking'

// Either measure is enough: 40 px passes by its speed above 650, and a speed of 10 passes by its
// 60 px, above 56. The sign of the distance alone gives the direction.
test.each([
  ['short and fast', -40, -700, 1],
  ['long and slow', 60, 10, -1],
  ['short and slow', -40, -300, null],
])('a swipe that is %s', (_, px, speed, direction) => expect(swipeDirection(px, speed)).toBe(direction))

// The narrower limit wins. A width of 440 allows 0.622 × 440 ≈ 274, and 274 × 1.32 ≈ 362 in
// height; a height of 264 allows only 264 / 1.32 = 200. A negative stage is held at 0.
test.each([
  ['a tall stage, by its width', 440, 600, { width: 274, height: 362 }],
  ['a low stage, by its height', 600, 264, { width: 200, height: 264 }],
  ['no stage yet', 440, -8, { width: 0, height: 0 }],
])('the preview on %s', (_, width, height, size) => expect(previewSize(width, height)).toEqual(size))

// From March on, the preview moves to 5 December of the same year, when 2027 is being greeted. In
// January the day itself is kept, since a December date would lead on to 2028.
test.each(['2026-03-01', '2026-12-31', '2027-01-15'])('the zodiac preview on %s shows the sheep', day => {
  const now = new Date(`${day}T12:00`)
  expect(orderedCardEvents(now, { zodiacAt: zodiacPreviewDate(now) }).find(({ popup }) => popup)?.popupYear).toBe(2027)
})

test('the zodiac occasion offers only the arts of its animal', () => {
  const arts = offeredArts({ ...cardEventView('zodiac'), popupArts: ['zdsheepface'] }, 1, new Date())
  expect(arts.map(({ id }) => id)).toEqual(['zdsheepface'])
})

// The animal changes with the year being greeted, not on 1 January: 8 February 2027 still has the
// sheep, and 20 November already has the monkey of 2028.
test.each([
  ['2026-06-01', 'nysheep'],
  ['2026-12-29', 'nysheep'],
  ['2027-02-08', 'nysheep'],
  ['2027-11-20', 'nymonkey'],
])('of the animals, new-year cards on %s begin with %s', (day, first) => {
  const ids = offeredArts(cardEventView('newyear'), 1, new Date(`${day}T12:00`)).map(({ id }) => id)
  const others = ZODIAC.map(({ key }) => `ny${key}`).filter(id => id !== first)
  // The other animals fill the last places in whatever order the seed gave them, so both sides are
  // sorted before they are compared.
  expect(ids.slice(-others.length).sort()).toEqual(others.sort())
  // The year's own animal is shuffled among the remaining new-year arts, so its exact place is
  // left open.
  expect(ids).toContain(first)
})
