import { HW_PEN_COLORS } from '@/formats/handwritten/document'
import { hwDisplayColor } from './penColors'

test.each([
  ['black', '#1A1D21', '#1A1D21', '#F4F5F7'],
  ['white', '#FFFFFF', '#1A1D21', '#FFFFFF'],
  ['almost black', '#090909', '#090909', '#F4F5F7'],
  ['almost white', '#FFFDF0', '#1A1D21', '#FFFDF0'],
])('%s ink can be read on either sheet', (_, color, light, dark) => {
  expect([hwDisplayColor(color, false), hwDisplayColor(color, true)]).toEqual([light, dark])
})

test("the pen's own colours stay in both themes, but for the black", () => {
  for (const color of HW_PEN_COLORS.slice(1))
    expect([hwDisplayColor(color, false), hwDisplayColor(color, true)]).toEqual([color, color])
})
