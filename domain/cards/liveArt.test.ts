/*
 * Follows the sender's figures into the snapshot that travels with a card, and checks which arts
 * are hidden for want of figures. The clock is passed in as a fixed instant, so the days of Korea
 * come out the same on every machine. The last tests pin the colours derived from the liquid.
 */
import { daysToSeries, hiddenVeluArt, liveAvailability, liveSnapshot, type OwnFigures } from './liveArt'
import { liveAccent, veluCardBg } from './veluCardColors'

const color = '#39FF14'
const NOW = Date.parse('2026-03-01T09:00:00Z')
/**
 * Each day earns its own index, so the result tells which days were kept: of eight, the last seven
 * are 1 to 7.
 */
const statsOf = (days: number) => ({
  buckets: Array.from({ length: days }, (_, day) => ({ start: '', end: '', earned: day, spent: 1, balance: 0 })),
})
const styleType = { name: 'A', head: 'B', line: 'B A' }

// Korea is nine hours ahead of UTC, so one second turns 1 March into 2 March there and moves the
// window on by a day.
test.each([
  ['2026-03-01T14:59:59Z', [0, 0, 4]],
  ['2026-03-01T15:00:00Z', [0, 4, 2]],
])('at %s the days are those of Korea', (now, series) => {
  // A count that is no number becomes 0, and of two entries for one day the later replaces the
  // earlier: 1 March gives 4, neither 9 nor 13.
  const items = [
    { day: '2026-02-28', n: 'many' },
    { day: '2026-03-01', n: 9 },
    { day: '2026-03-01T03:00:00Z', n: 4 },
    { day: '2026-03-02', n: 2 },
  ]
  expect(daysToSeries(items, 3, Date.parse(now))).toEqual(series)
})

// The stroke widths of a signature stay behind. With a name, the style shows it as type and the
// head as line; without one, the head moves up and the longer line follows. An avatar under
// `file:` is dropped.
test.each<[string, Partial<OwnFigures>, object | null]>([
  ['velubottle', { balance: 12.9 }, { ml: 12 }],
  ['veluamount', {}, { ml: 0 }],
  ['veluledger', { stats: statsOf(8) }, { earned: [1, 2, 3, 4, 5, 6, 7], spent: [1, 1, 1, 1, 1, 1, 1] }],
  ['veluledger', { stats: statsOf(5) }, null],
  ['veludow', {}, null],
  [
    'velusign',
    { signature: { w: 2, h: 1, strokes: [[0, 1]], widths: [[3]] } },
    { sig: { w: 2, h: 1, strokes: [[0, 1]] } },
  ],
  ['velustyle', { styleType, avatar: '/uploads/me.jpg' }, { type: 'A', line: 'B', avatar: '/uploads/me.jpg' }],
  ['velustyle', { styleType: { ...styleType, name: null }, avatar: 'file:///me.jpg' }, { type: 'B', line: 'B A' }],
  ['veluletter', { balance: 5 }, null],
])('the snapshot of %s from %j', (art, figures, fields) =>
  expect(liveSnapshot(art, { color, ...figures }, NOW)).toEqual(fields && { velu: color, ...fields }),
)

test('only arts with something to show are offered', () => {
  // One hour above zero is enough for the rhythm, even with all weekdays at 0. The AI count dates
  // from 2020, outside the week before `NOW`, so it does not help.
  const rhythm = { weekday: null, band: null, weekdays: [0], hours: [0, 2] }
  const habits = { rhythm, ai: { today: [], days: [{ day: '2020-01-01', n: 3 }] } }
  const available = liveAvailability({ color, balance: 0, stats: statsOf(5), habits }, NOW)
  const arts = ['velubottle', 'veluledger', 'veluaihelp', 'velusign', 'veluvideo', 'velustyle', 'veludow', 'veluletter']
  // `veluletter` is not a live art, needs no figures and is therefore never hidden.
  expect(arts.filter(art => !hiddenVeluArt(art, available))).toEqual(['veluledger', 'veludow', 'veluletter'])
})

test.each([
  ['#39FF14', '', '#2D931A'],
  ['#39ff14', '42', '#4CAB1E'],
  ['#FFD400', '42', '#8B8A18'],
  ['#808080', '7', '#895F66'],
  ['39FF14', '', '#2B3A4A'],
])('the card of %s with the seed "%s" is %s', (liquid, seed, bg) => expect(veluCardBg(liquid, seed)).toBe(bg))

// Yellow is bright enough to stay as it is, and without a liquid the bars get #39FF14.
test('a dark liquid is lightened for the bars', () =>
  expect(['#1A2B3C', '#FFD400', undefined].map(liquid => liveAccent(liquid))).toEqual([
    '#A3AAB1',
    '#FFD400',
    '#39FF14',
  ]))
