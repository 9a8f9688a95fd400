/*
 * Checks the mapping between colours and points on the two wheels in both directions, then the
 * shades derived from a colour and the fallbacks for strings that are no colour.
 */
import {
  backVeluColor,
  colorAt,
  DEFAULT_VELU_COLOR,
  darkAt,
  darkPointOf,
  highlightWhiteMix,
  huesAround,
  isDarkHex,
  pointOf,
  veluBrightness,
  veluHighlightColor,
  veluOnColor,
  wheelOf,
} from './veluColor'

/**
 * On both axes this gives radius 0.92 at 45 degrees, inside the grey band, so no tint is left and
 * each channel is 255 * 0.08, rounded to 20, or 14 in hex.
 */
const DIAGONAL = 0.92 * Math.SQRT1_2

test.each([
  ['the middle', colorAt, 0, 0, '#FFFFFF'],
  ['red at the top', colorAt, 0, -1, '#FF0000'],
  ['the right', colorAt, 1, 0, '#80FF00'],
  ['a point outside counts as on the rim', colorAt, 3, 0, '#80FF00'],
  ['the left', colorAt, -1, 0, '#8000FF'],
  ['the middle of the dark wheel', darkAt, 0, 0, '#FFFFFF'],
  ['its rim', darkAt, 0, 1, '#000000'],
  ['its greys', darkAt, DIAGONAL, -DIAGONAL, '#141414'],
])('%s', (_, colourOf, x, y, colour) => expect(colourOf(x, y)).toBe(colour))

test.each([
  ['#39FF14', 'color'],
  ['#ffffff', 'color'],
  ['#808080', 'dark'],
  ['#000000', 'dark'],
  ['#1A1D21', 'dark'],
  ['no colour', 'dark'],
])('%s lies on the %s wheel', (colour, wheel) => expect(wheelOf(colour)).toBe(wheel))

// Points are compared loosely because the bright wheel gives its strongest channel as 255:
// #12FEDC, with 254, cannot return exactly.
test.each(['#FF0000', '#39FF14', '#12FEDC', '#FFFFFF'])('%s is found again where it lies', colour => {
  const { x, y } = pointOf(colour)
  expect(pointOf(colorAt(x, y)).x).toBeCloseTo(x, 1)
  expect(wheelOf(colorAt(x, y))).toBe('color')
})

test('a grey is found again on the dark wheel', () => {
  const { x, y } = darkPointOf('#808080')
  expect(darkAt(x, y)).toBe('#808080')
})

// White is too bright to lighten, so its back wave is darkened: 255 * 0.88 rounds to 224, or E0.
test.each([
  [DEFAULT_VELU_COLOR, '#69FF4C', '#80FF69', '#1A1D21', 0.663],
  ['#FFFFFF', '#E0E0E0', '#FFFFFF', '#1A1D21', 1],
  ['000000', '#3D3D3D', '#1A1A1A', '#FFFFFF', 0],
  ['no colour', 'no colour', 'no colour', '#1A1D21', 1],
])('the shades of %s', (colour, back, highlight, on, brightness) => {
  expect([backVeluColor(colour), veluHighlightColor(colour), veluOnColor(colour)]).toEqual([back, highlight, on])
  expect(veluBrightness(colour)).toBeCloseTo(brightness, 3)
})

test('what is no colour counts as light', () => {
  expect([pointOf(''), darkPointOf('#12'), highlightWhiteMix('#GGGGGG'), isDarkHex('')]).toEqual([
    { x: 0, y: 0 },
    { x: 0, y: -0.92 },
    0.4,
    false,
  ])
})

// Radius 0.95 leaves the weakest channel at 0D. The bluish white has a radius of about 0.02, below
// the 0.05 limit, so its own hue is ignored.
test.each([
  ['blue', '#0000FF', ['#FF0DFF', '#FF0D0D', '#FFFF0D', '#0DFF0D', '#0DFFFF']],
  ['a bluish white, which starts from red', '#FAFAFF', ['#FFFF0D', '#0DFF0D', '#0DFFFF', '#0D0DFF', '#FF0DFF']],
])('the hues around %s', (_, color, hues) => expect(huesAround(color)).toEqual(hues))
