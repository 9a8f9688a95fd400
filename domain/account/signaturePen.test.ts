/*
 * Checks how speed sets the pen's width, and how strokes are moved into a box with margins.
 */
import { drawnOn, strokeAt, toSignature } from './signaturePen'

// Halfway: 47 / 40 = 1.175 points a millisecond aims at 2.45, and a quarter of the way there from
// 3 is 2.8625.
test.each([
  ['slowly', 1000, 3.2],
  ['halfway between', 40, 2.8625],
  ['within the same millisecond', 0, 2.525],
])('a stroke drawn on %s', (_, time, width) => {
  const from = { x: 0, y: 0, time: 0 }
  expect(drawnOn(strokeAt(from), { x: 47, y: 0, time }, from)).toEqual({
    p: [0, 0, 47, 0],
    w: [3, expect.closeTo(width)],
  })
})

test.each([
  ['nothing', [], null],
  ['a tap', [{ p: [40, -9], w: [3] }], { w: 13, h: 13, strokes: [[6, 6]], widths: [[3]] }],
  [
    'a bar',
    [{ p: [100, 50, 160.56, 50], w: [3, 2.525] }],
    { w: 72.56, h: 13, strokes: [[6, 6, 66.6, 6]], widths: [[3, 2.5]] },
  ],
])('the signature of %s', (_, strokes, signature) => expect(toSignature(strokes)).toEqual(signature))
