/*
 * Checks the text colour chosen for a fill, and the deep and thin shades of a colour.
 */
import { deepShadeOf, readableOn, withAlpha } from './shades'

test.each([
  ['#4D5A8C', '#FFFFFF'],
  ['#C75937', '#FFFFFF'],
  ['#E95966', '#1A1D21'],
  ['39ff14', '#1A1D21'],
  ['#000', '#1A1D21'],
])('a text on %s is %s', (fill, text) => expect(readableOn(fill)).toBe(text))

// 'red' is not a hex colour, so both results fall back on #1A1D21, which is 26, 29, 33.
test.each([
  ['#E95966', '#8e0b17', 'rgba(233,89,102,0.22)'],
  ['#808080', '#504949', 'rgba(128,128,128,0.22)'],
  ['red', '#1A1D21', 'rgba(26,29,33,0.22)'],
])('%s deepens to %s and thins to %s', (color, deep, thin) => {
  expect([deepShadeOf(color), withAlpha(color, 0.22)]).toEqual([deep, thin])
})
