/*
 * Runs the writing desk as a chain of steps: after() folds them through nextStudio from a fresh
 * studio, and the tests look at the state that results. They cover the undo history, turning
 * pages, where stickers land, and what counts as a change to the letter. The tables at the end
 * check single functions for pen width, eraser reach and sticker size.
 */
import { decodeHandwritten } from '@/formats/handwritten/document'
import { isErasedAt, pressedWidth } from './pen'
import { elasticSize } from './stickers'
import { bodyOf, currentPage, isSameWriting, nextStudio, openStudio, type StudioStep } from './studio'

const DOT = { c: '#1A1D21', w: 3.4, s: [10, 10] }
/**
 * A 'strokes' step replaces the page's whole list, so drawing twice still leaves one dot, yet adds
 * two steps to undo.
 */
const DRAW: StudioStep = { type: 'strokes', strokes: [DOT] }
const STICK: StudioStep = { type: 'addSticker', sticker: { e: '🎉', z: 170 } }
const [UNDO, REDO, ADD_PAGE] = [{ type: 'undo' }, { type: 'redo' }, { type: 'addPage' }] as const
/**
 * Every place holds the same step object, which works because nextStudio never changes a step.
 */
const times = (count: number, step: StudioStep): StudioStep[] => Array(count).fill(step)
const after = (...steps: StudioStep[]) => steps.reduce(nextStudio, openStudio(null))

test('61 steps can be undone, and a new one ends what could be redone', () => {
  expect(after(...times(70, DRAW)).undo).toHaveLength(61)
  expect(currentPage(after(DRAW, UNDO, REDO)).strokes).toEqual([DOT])
  expect(after(DRAW, UNDO, STICK).redo).toEqual([])
})

test('undoing a new page leads to the last one that is left, with no sticker selected', () => {
  // Here UNDO takes back only the sticker, so all three pages are left and the index stays at 2.
  expect(after(ADD_PAGE, ADD_PAGE, STICK, UNDO)).toMatchObject({ index: 2, selected: null })
  // Here the third page itself goes, and index 2 is clamped to 1.
  expect(after(ADD_PAGE, ADD_PAGE, UNDO)).toMatchObject({ index: 1 })
})

test('new stickers land in a cascade of five, ready to be moved', () => {
  const studio = after(...times(6, STICK))
  // The middle of the page is 500 across and 650 down. The first sticker lands 60 before it both
  // ways, each next one 30 further, and the sixth starts over.
  const places = currentPage(studio).stickers.map(({ x, y }) => `${x} ${y}`)
  expect(places).toEqual(['440 590', '470 620', '500 650', '530 680', '560 710', '440 590'])
  expect(studio).toMatchObject({ tool: 'sticker', selected: 5 })
  expect(nextStudio(studio, { type: 'tool', tool: 'pen' }).selected).toBeNull()
})

test('the body keeps empty pages only before written ones', () => {
  // The blank first page stays, since the written one would otherwise move up; the blank last page
  // is dropped.
  expect(decodeHandwritten(bodyOf(after(ADD_PAGE, DRAW, ADD_PAGE).doc))?.pages).toEqual([
    { strokes: [] },
    { strokes: [DOT] },
  ])
  // UNDO removes the second page, so clearPage wipes the first, the only one with a stroke.
  expect(bodyOf(after(DRAW, ADD_PAGE, UNDO, { type: 'clearPage' }).doc)).toBe('')
})

// The steps run on a page that already holds one sticker at 440, 590. The sticker put back is a
// new object with equal fields and still counts as the same; a turn of 15 degrees doesn't.
test.each<[string, StudioStep[], boolean]>([
  ['an empty page more', [ADD_PAGE], true],
  ['a stroke that was erased again', [DRAW, { type: 'strokes', strokes: [] }], true],
  ['a sticker put back', [{ type: 'stickers', stickers: [{ e: '🎉', z: 170, x: 440, y: 590, a: 0 }] }], true],
  ['a turned sticker', [{ type: 'stickers', stickers: [{ e: '🎉', z: 170, x: 440, y: 590, a: 15 }] }], false],
  ['a stroke on a new page', [ADD_PAGE, DRAW], false],
])('whether %s leaves the writing the same', (_, steps, isSame) => {
  const start = after(STICK)
  expect(isSameWriting(steps.reduce(nextStudio, start).doc, start.doc)).toBe(isSame)
})

// A force of 0 gives the pen's own width, more than 0.5 does, so it doesn't count as the lightest
// press.
test.each([
  [0, 3.4],
  [0.5, 3.1],
  [3, 5.4],
])('a force of %d makes the middle pen %d wide', (force, width) => expect(pressedWidth(3.4, force)).toBe(width))

test.each([
  [[0, 0, 200, 0], 100, 21.6, true],
  [[0, 0, 200, 0], 100, 21.8, false],
  [[0, 0, 200, 0], 230, 0, false],
  [[50, 50], 65, 65, true],
])('the stroke %j and the eraser at %d, %d', (s, x, y, isErased) =>
  expect(isErasedAt({ x, y }, { ...DOT, s })).toBe(isErased),
)

// Beyond 700 only 0.3 of the excess shows: 800 gives 700 + 30, and 5000 stops at 875. Below 40
// half of the shortfall shows: 30 gives 35, and 1 stops at 24.
test.each([
  [800, 730],
  [5000, 875],
  [30, 35],
  [1, 24],
])('a sticker pinched to %d shows at %d', (z, shown) => expect(elasticSize(z)).toBe(shown))
