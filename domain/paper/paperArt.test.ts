/*
 * Holds each drawn paper to the same picture for the same seed, to finite numbers and to a bounded
 * count of shapes. `art` draws with fixed defaults, and `flat` also lists nested shapes, so that
 * counts take in what lies inside a sheet. The later tests measure how far the clipped sheets
 * reach out and cut a long parchment into slices.
 */
import { OVERHANGS, paperArt } from './paperArt'
import { PAPERS, type PaperId } from './papers'
import { type Shape, shapesBetween } from './shapes'

const LONG = 10_000
const art = (id: PaperId, height: number, seed = '42', width = 400) => paperArt(id, { width, height, bleed: 20, seed })
const flat = (shapes: Shape[]): Shape[] => shapes.flatMap(shape => [shape, ...flat(shape.inside ?? [])])

// The plain paper, first in the list, is left out: it has no shapes, so two seeds would give equal
// art.
describe.each(PAPERS.slice(1).map(({ id }) => id))('%s', id => {
  test('is the same each time for one letter, and another for the next', () => {
    expect(art(id, 480)).toEqual(art(id, 480))
    expect(art(id, 480, '43')).not.toEqual(art(id, 480))
  })

  test('can be drawn at any height, and a long letter needs no more shapes than one half as long', () => {
    for (const height of [1, 46, 480, LONG]) {
      for (const { d, transform } of flat(art(id, height))) expect(d + transform).not.toMatch(/NaN|Infinity/)
    }
    expect(flat(art(id, LONG)).length).toBeLessThan(1.3 * flat(art(id, LONG / 2)).length)
  })
})

test.each([
  [240, 330],
  [400, 480],
  [400, LONG],
  [560, 300],
])('the sheets behind a clipped one of %i × %i are not cut off, nor leave the screen', (width, height) => {
  const outlines = art('clip', height, '42', width).filter(({ fill, stroke }) => fill && stroke)
  const numbers = outlines.flatMap(({ d }) => d.match(/-?[\d.]+/g) ?? []).map(Number)
  // Even places hold x and odd ones y. On a width of 400, -12 is 12 beyond and 409 is 9 beyond.
  const beyond = (axis: number, length: number) =>
    Math.max(...numbers.filter((_, i) => i % 2 === axis).map(at => Math.max(-at, at - length)))
  expect(outlines).toHaveLength(3)
  expect(beyond(0, width)).toBeLessThan(16)
  expect(beyond(1, height)).toBeLessThan(OVERHANGS.clip ?? 0)
})

test('a slice of a long parchment has the sheet and its own stains, and no stain is lost between slices', () => {
  const whole = art('aged', LONG)
  const outlinesOf = (shapes: Shape[]) => flat(shapes).map(({ d }) => d)
  const slices = [0, 1, 2, 3].map(i => outlinesOf(shapesBetween(whole, (i * LONG) / 4, ((i + 1) * LONG) / 4)))
  // Compared as sets, since the sheet recurs in each slice and a stain across a cut in two.
  expect(new Set(slices.flat())).toEqual(new Set(outlinesOf(whole)))
  for (const slice of slices) expect(slice.length).toBeLessThan(outlinesOf(whole).length)
})
