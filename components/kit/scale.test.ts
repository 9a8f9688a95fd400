import { scaleFactors } from './scale'

test.each([
  ['a small phone', 360, 780, { screen: 0.82, pad: 0.76, font: 0.92, side: 0.8182, s24Blend: 1 }],
  ['a phone whose height decides', 393, 852, { screen: 0.8912, pad: 0.8042, font: 0.9238, side: 0.8932, s24Blend: 1 }],
  ['the design window', 440, 956, { screen: 1, pad: 1, font: 1, side: 1, s24Blend: 0 }],
  ['a tablet held sideways', 1280, 800, { screen: 1, pad: 1, font: 1, side: 1, s24Blend: 0 }],
])('%s', (_, width, height, expected) => {
  const factors = scaleFactors(width, height)
  for (const [name, value] of Object.entries(expected)) {
    expect(factors[name as keyof typeof factors]).toBeCloseTo(value, 4)
  }
})
