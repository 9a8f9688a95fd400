/*
 * Holds hwDisplayColor to one rule: ink too close to its sheet is swapped, and other ink passes
 * through unchanged. Each case asks for the light sheet first and then the dark one.
 */
import { HW_PEN_COLORS } from '@/formats/handwritten/document'
import { hwDisplayColor } from './penColors'

// Near black and near white are judged on all three channels. #FFF0F0 has 240 as its lowest, above
// the limit of 230, so it turns black on the light sheet.
test.each([
  ['black', '#1A1D21', '#1A1D21', '#F4F5F7'],
  ['white', '#FFFFFF', '#1A1D21', '#FFFFFF'],
  ["the wheel's black", '#000000', '#000000', '#F4F5F7'],
  ['almost black', '#090909', '#090909', '#F4F5F7'],
  ['almost white', '#FFFDF0', '#1A1D21', '#FFFDF0'],
  ['palest pink', '#FFF0F0', '#1A1D21', '#FFF0F0'],
])('%s ink can be read on either sheet', (_, color, light, dark) => {
  expect([hwDisplayColor(color, false), hwDisplayColor(color, true)]).toEqual([light, dark])
})

test('every other ink is shown in its own colour', () => {
  // Each has a channel that keeps it out of both groups: #FFFF99 ends in 153, below 230, and
  // #0000FF ends in 255, far above 70.
  const bright = ['#39FF14', '#F2FF09', '#00FFFF', '#FFFF99', '#CCFFFF', '#0000FF']
  // The first pen colour is left out because it is the black, which does change in the dark.
  for (const color of [...HW_PEN_COLORS.slice(1), ...bright])
    expect([hwDisplayColor(color, false), hwDisplayColor(color, true)]).toEqual([color, color])
})
