/*
 * Checks which colours `recolorNode` replaces and which it leaves. Each row holds a shape and the
 * one colour that it must show afterwards, often in pairs at a size limit and just past it. The
 * colours of the stored drawing are read before and after, to prove that it isn't altered.
 */
import type { ArtNode } from './drawing'
import { recolorNode } from './recolor'
import { circle, drawing, ellipse, flower, group, heart, path, pen, polygon, rect } from './shapes'

/**
 * Palette keys are in capitals because the lookup capitalises the drawing's colour first.
 */
const [NAVY, SKY] = ['#1C3F7A', '#BBD0FF']
const PALETTE = { [NAVY]: SKY, '#A8282D': '#FF6A5C', '#9C2850': '#4A1030', '#FFFFFF': '#F6E7DC' }
const D = 'M0 0H9V9'

/**
 * Skips 'none' and unset paints, and goes down into groups.
 */
const colorsOf = (node: ArtNode): string[] => [
  ...[node.attrs.fill, node.attrs.stroke].flatMap(color => (color?.startsWith('#') ? [color] : [])),
  ...(node.kind === 'g' ? node.children.flatMap(colorsOf) : []),
]

test.each([
  ['an eye stays dark', circle(0, 0, 8, NAVY), NAVY],
  ['a larger disc is lightened', circle(0, 0, 9, NAVY), SKY],
  ['a small oval stays', ellipse(0, 0, 9, 9, NAVY), NAVY],
  ['one that is longer does not', ellipse(0, 0, 9, 10, NAVY), SKY],
  ['a small square stays', rect(0, 0, 12, 12, 0, NAVY), NAVY],
  ['one that is taller does not', rect(0, 0, 12, 13, 0, NAVY), SKY],
  ['a thin line stays', path(D, pen(NAVY, 3.5)), NAVY],
  ['a thicker one does not', path(D, pen(NAVY, 3.6)), SKY],
  ['nor one without a width of its own', path(D, { stroke: NAVY }), SKY],
  ['a polygon is never a detail', polygon('0,0 1,1 0,1', NAVY), SKY],
  ['nor a heart', heart(0, 0, 2, NAVY), SKY],
  ['nor a group', group(NAVY, circle(0, 0, 1)), SKY],
  ['a detail that is not dark enough changes', circle(0, 0, 2, '#A8282D'), '#FF6A5C'],
  ['so does one that gets darker', circle(0, 0, 2, '#9C2850'), '#4A1030'],
  ['lower-case letters match', circle(0, 0, 20, '#1c3f7a'), SKY],
  ['the short white does not', circle(0, 0, 20, '#fff'), '#fff'],
  ['a flower keeps its colours', flower(0, 0, 60, NAVY, NAVY), NAVY],
])('%s', (_, node, shown) => {
  // Nested twice, so a change must pass up through more than one group.
  const stored = drawing(drawing(node))
  const before = colorsOf(stored)
  expect(new Set(colorsOf(recolorNode(stored, PALETTE)))).toEqual(new Set([shown]))
  expect(colorsOf(stored)).toEqual(before)
})
