/*
 * Pins the picker's order of occasions on chosen days, and the parts it is built from: seasons,
 * the zodiac year and the tables of lunar feasts. These run on the real data, so moving a season
 * or adding an occasion changes the expected orders. Days are local, as in the code under test.
 */
import { CHUSEOK, LUNAR_NEW_YEAR } from '@/data/cards/lunarFeasts'
import { orderedCardEvents } from './offeredEvents'
import { cardEventInSeason } from './seasons'
import { zodiacOfYear, zodiacPopup, zodiacYearAt } from './zodiac'

/**
 * Without a zone the time is local. Half an hour before midnight, a season's last day must still
 * count as a whole day.
 */
const lateOn = (day: string) => new Date(`${day}T23:30`)
/**
 * Birthday and sorry suit any day too, but are written out in each order, because `velu` is set
 * into the third place and can fall among them.
 */
const ALL_YEAR = 'missyou congrats comfort anniversary thanks'

// The zodiac goes in right behind christmas, and `velu` is moved to the third place only
// afterwards. On 1 December it thus lands between christmas and the zodiac, on 15 December behind
// both. In January christmas is already among the seasons to come, and the zodiac follows it to
// the end.
test.each([
  [
    '2026-12-01',
    `cheer christmas velu zodiac newyear birthday sorry ${ALL_YEAR} graduation valentine kids parents teacher chuseok`,
  ],
  [
    '2026-12-15',
    `christmas zodiac velu newyear birthday sorry ${ALL_YEAR} graduation valentine kids parents teacher chuseok cheer`,
  ],
  [
    '2027-01-15',
    `newyear birthday velu sorry ${ALL_YEAR} graduation valentine kids parents teacher chuseok cheer christmas zodiac`,
  ],
  [
    '2026-06-01',
    `birthday sorry velu ${ALL_YEAR} chuseok cheer christmas newyear graduation valentine kids parents teacher`,
  ],
  // The horse has no drawings.
  [
    '2025-12-15',
    `christmas newyear velu birthday sorry ${ALL_YEAR} graduation valentine kids parents teacher chuseok cheer`,
  ],
  [
    '2030-09-13',
    `birthday sorry velu ${ALL_YEAR} cheer christmas newyear graduation valentine kids parents teacher chuseok`,
  ],
])('the occasions on %s', (day, order) => {
  expect(orderedCardEvents(lateOn(day)).map(({ id }) => id)).toEqual(order.split(' '))
})

// Both ends belong to a season. That of Chuseok moves with the moon and ends on the feast itself,
// which is 3 October in 2028. A birthday has no season and so is never in one.
test.each([
  ['newyear', '2026-02-20', true],
  ['newyear', '2026-02-21', false],
  ['chuseok', '2026-09-17', false],
  ['chuseok', '2026-09-18', true],
  ['chuseok', '2028-10-03', true],
  ['birthday', '2026-09-18', false],
])('%s is in season on %s: %s', (id, day, isInSeason) => expect(cardEventInSeason(id, lateOn(day))).toBe(isInSeason))

// The year named is the one being greeted, so December already gives the next. It stays for three
// days after the lunar new year: 10 February 2027 follows that of the 7th, and 3 February 2033
// that of 31 January.
test.each([
  ['2026-11-22', null],
  ['2026-11-23', 2027],
  ['2027-02-10', 2027],
  ['2027-02-11', null],
  ['2027-11-30', null],
  ['2033-02-03', 2033],
  ['2038-12-01', 2039],
  ['2060-12-01', 2061],
])('the zodiac year on %s is %s', (day, year) => expect(zodiacYearAt(lateOn(day))).toBe(year))

// Around a moon that is new just after midnight in Korea, and around leap months.
test.each([
  [2027, '2-7', '9-15'],
  [2028, '1-27', '10-3'],
  [2033, '1-31', '9-8'],
  [2034, '2-19', '9-27'],
  [2044, '1-30', '10-5'],
])('the lunar new year and Chuseok of %i', (year, newYear, chuseok) => {
  expect([LUNAR_NEW_YEAR, CHUSEOK].map(table => table[year]?.join('-'))).toEqual([newYear, chuseok])
})

test('the first year that the feasts of the moon lack', () => {
  // Walks on from 2026 to the first gap, so 2101 proves that no year up to 2100 is absent.
  const firstMissing = (table: typeof CHUSEOK) => {
    let year = 2026
    while (table[year]) year++
    return year
  }
  expect([LUNAR_NEW_YEAR, CHUSEOK].map(firstMissing)).toEqual([2101, 2101])
})

test('drawings with a year in them stay in that year', () => {
  // Both years belong to the sheep, twelve years apart, but the drawing that bears 2027 may appear
  // only in the first.
  const popups = [2027, 2039].map(year => zodiacPopup(lateOn(`${year}-01-15`)))
  expect(popups.map(popup => [popup?.animal, popup?.arts.includes('zdsheep2027gold')])).toEqual([
    ['sheep', true],
    ['sheep', false],
  ])
})

test('the cycle of animals runs both ways', () => {
  // Counted from 4, a year of the rat, the year 3 stands at -1. JavaScript's `%` keeps that sign,
  // so stepping back to the pig is a case of its own.
  expect([3, 1900, 2026].map(year => zodiacOfYear(year).key)).toEqual(['pig', 'rat', 'horse'])
})

test("the year's animal can be previewed in summer, while the seasons stay those of the day", () => {
  // Only the zodiac is taken from December. The seasons are still judged in June, when none is
  // running, so birthday leads.
  const events = orderedCardEvents(lateOn('2026-06-01'), { zodiacAt: lateOn('2026-12-05') })
  const zodiac = events.find(({ popup }) => popup)
  expect(events[0]?.id).toBe('birthday')
  expect(zodiac).toMatchObject({
    id: 'zodiac',
    label: '양의 해',
    repArt: 'zdsheepface',
    sample: { title: '2027년, 양의 해예요 🐑' },
    popupYear: 2027,
  })
  expect(zodiac?.popupArts).toHaveLength(50)
})
