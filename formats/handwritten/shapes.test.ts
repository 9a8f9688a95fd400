/*
 * Checks the fitted outlines against literal paths, then measures every masked shape through its
 * bounds.
 */
import { HW_SHAPE_IDS, hwShapeBounds, hwShapePath } from './shapes'

test.each([
  ['circle', 'M0,50a50 50 0 1 0 100 0a50 50 0 1 0 -100 0Z'],
  ['triangle', 'M50,6.67L100,93.33L0,93.33Z'],
  ['hexagon', 'M100,50L75,93.3L25,93.3L0,50L25,6.7L75,6.7Z'],
  ['octagon', 'M100,29.29L100,70.71L70.71,100L29.29,100L0,70.71L0,29.29L29.29,0L70.71,0Z'],
  ['ticket', 'M0,13.64H100V38.64A11.36 11.36 0 0 0 100 61.36V86.36H0V61.36A11.36 11.36 0 0 0 0 38.64Z'],
  ['blob', null],
])('the outline of the %s', (id, outline) => expect(hwShapePath(id)).toBe(outline))

// The defaults make an id without an outline fail: its sums would be 9 and not 100. The smaller
// minimum must be 0, since only the longer side touches the box.
test.each([...HW_SHAPE_IDS])('the %s fills its box and lies in its middle', id => {
  const { minx = 9, miny = 9, maxx = 0, maxy = 0 } = hwShapeBounds(id) ?? {}
  const near = (value: number) => expect.closeTo(value, 1)
  expect([Math.min(minx, miny), minx + maxx, miny + maxy]).toEqual([near(0), near(100), near(100)])
})
