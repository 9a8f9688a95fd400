/*
 * Checks the registry of card art against the sets that build the drawings, then each stored
 * drawing's markup and painted extent.
 */
import { storedArt } from '@/data/cardArt/artFor'
import { CARD_ART } from '@/data/cardArt/registry'
import { ART_SETS } from '@/data/cardArt/sets'
import { circle, drawing, pen } from '@/data/cardArt/shapes'
import { leavesCanvas, markupOf } from './svg'

const arts = Object.values(CARD_ART).flat()
const repeatedIn = (ids: string[]) => ids.filter((id, i) => ids.indexOf(id) !== i)

test('every id has exactly one drawing and a label, and no drawing lacks an id', () => {
  const ids = arts.map(({ id }) => id)
  expect(repeatedIn(ids)).toEqual([])
  const sets = new Set(Object.values(ART_SETS).flatMap(build => build()))
  // Sorted lists also reveal an id that two sets both draw.
  expect([...sets].flatMap(set => Object.keys(set)).sort()).toEqual(ids.sort())
  expect(arts.filter(({ label }) => !label)).toEqual([])
})

test('every drawing is made of real numbers and lies inside the canvas', async () => {
  // A circle of radius 99 with a stroke of 4 reaches 101 from the centre, which proves that the
  // check notices an overrun.
  expect(await leavesCanvas(drawing(circle(100, 100, 99, pen('#000', 4))))).toBe(true)
  const faulty: string[] = []
  for (const { id } of arts) {
    const art = storedArt(id)
    if (!art || /NaN|undefined/.test(markupOf(art)) || (await leavesCanvas(art))) faulty.push(id)
  }
  expect(faulty).toEqual([])
})
