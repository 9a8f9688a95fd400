/*
 * Checks which sets of handwritten glyphs are accepted and how their numbers are tidied. Each case
 * changes one glyph or the frame around a valid basic set, so a refusal has a single cause.
 */
import { normalizeHandwriting, REQUIRED_KEYS } from './glyphSet'

const stroke = [0, 0.5, 1, '0.5']
const basic = Object.fromEntries(REQUIRED_KEYS.map(key => [key, { strokes: [stroke] }]))
const withGlyph = (key: string, strokes: unknown) => ({ v: 1, glyphs: { ...basic, [key]: { strokes } } })

test('reads numbers given as text and rounds to three decimals, halves up', () => {
  // 0.0005 is half a thousandth and goes up to 0.001, while 0.12345 goes down to 0.123; null
  // counts as 0.
  const set = normalizeHandwriting(withGlyph('?', [[0.12345, 0.0005, '1.3', null]]))
  expect(set?.glyphs.ㄱ).toEqual({ strokes: [[0, 0.5, 1, 0.5]] })
  expect(set?.glyphs['?']).toEqual({ strokes: [[0.123, 0.001, 1.3, 0]] })
})

// The limits are missed by one step: nine strokes for eight, 602 numbers for 300 points, 1.31 for
// 1.3. The missing letter keeps its key with no value, and so fails when its glyph is read.
test.each([
  ['no object', 'ㄱ'],
  ['no glyphs', { v: 1 }],
  ['a missing letter', { v: 1, glyphs: { ...basic, ㅎ: undefined } }],
  ['an unknown key', withGlyph('A', [stroke])],
  ['no stroke', withGlyph('1', [])],
  ['nine strokes', withGlyph('1', Array(9).fill(stroke))],
  ['half a point', withGlyph('1', [[0, 0, 1]])],
  ['301 points', withGlyph('1', [Array(602).fill(0)])],
  ['a point far outside', withGlyph('1', [[1.31, 0]])],
  ['no number', withGlyph('1', [['x', 0]])],
])('%s makes the set invalid', (_, value) => expect(normalizeHandwriting(value)).toBeNull())
