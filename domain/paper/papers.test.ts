/*
 * Checks how papers are stepped through and labelled, how colours turn dark, and where a postmark
 * may land. Most cases are tables of input and expected result. The last two tests try 200 seeds
 * each, because a single seed shows just one of the places that chance allows.
 */
import { times } from '@/domain/math/times'
import { paperChoiceLabel, paperPosition, stepPaper } from './papers'
import { POSTMARK_HEIGHT, postcardPostmarkPlace, postmarkPlace, postmarkZone } from './postmark'
import { dc } from './themedColor'

// The paper in use comes first and the rest keep their order, so a step back from it wraps to the
// twelfth. `Hearts` matches no id and counts as plain.
test.each([
  ['grid', 'grid', 1, 'plain', '2 / 12'],
  ['grid', 'grid', -1, 'aged', '12 / 12'],
  ['grid', 'aged', 1, 'grid', '1 / 12'],
  ['aged', 'aged', -1, 'notebook', '12 / 12'],
  ['Hearts', undefined, 1, 'hearts', '2 / 12'],
] as const)('with %s in use, from %s by %i comes %s, at %s', (current, shown, step, next, position) => {
  expect(stepPaper(current, shown, step)).toBe(next)
  expect(paperPosition(current, next)).toBe(position)
})

test.each([
  [undefined, 'plain', '지금은 흰 종이를 사용 중이에요'],
  ['punched', 'punched', '지금은 펀치 구멍을 사용 중이에요'],
  ['plain', 'punched', '펀치 구멍으로 정하기'],
  ['punched', 'poster', '벽보로 정하기'],
])('with %s in use, the button for %s reads %s', (current, shown, label) =>
  expect(paperChoiceLabel(current, shown)).toBe(label),
)

test.each([
  ['#fff', '#292929'],
  ['#1F1D1B', '#d6d4d2'],
  ['#000000', '#ebebeb'],
  ['#DCC89A', '#62512a'],
  ['transparent', 'transparent'],
  ['#12345', '#12345'],
])('%s is %s in the dark theme', (color, dark) =>
  expect([dc(color, 'light'), dc(color, 'dark')]).toEqual([color, dark]),
)

// At a width of 400 the right-hand gap leaves no play sideways: 420 - 201.6 is below 300, so left
// is exactly 300.
test.each([
  ['draft', 'sign', [-45, 3], [-44, 26]],
  ['12345', 'gap', [300, 300], [-8, 0]],
  ['7', 'gapLeft', [-45, 3], [-8, 0]],
] as const)('letter %s is stamped in the zone %s', (seed, zone, [leftmost, rightmost], [highest, lowest]) => {
  const { left, top } = postmarkPlace(seed, 400, 70)
  expect(postmarkZone(seed)).toBe(zone)
  expect([left >= leftmost, left <= rightmost, top >= highest, top <= lowest]).not.toContain(false)
})

test('below the row of a narration, no mark reaches up over it', () => {
  const tops = times(200, i => postmarkPlace(`${i}`, 400, 24, 'sign').top)
  // Any dy below 0 would land higher than -24 but is held at the gap's height.
  expect(Math.min(...tops)).toBe(-24)
})

test('on a postcard, no mark reaches out of the room beside the sign-off, over words', () => {
  const tops = times(200, i => postcardPostmarkPlace(`${i}`, 160).top)
  expect([Math.min(...tops) >= 0, Math.max(...tops) <= 160 - POSTMARK_HEIGHT]).toEqual([true, true])
  // A room of 80 is lower than the mark's 96, which leaves chance a span of 0.
  expect(postcardPostmarkPlace('1', 80).top).toBe(0)
})
