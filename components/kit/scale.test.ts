/*
 * Pins down how sizes shrink with the window and when the app counts as running on a tablet. The
 * pure factors are checked directly, the rounded size helpers in a freshly loaded module, and the
 * two hooks with a mocked display.
 */
import { renderHook } from '@testing-library/react-native'
import { Dimensions } from 'react-native'
import { scaleFactors, useContentWidth, useIsTablet } from './scale'

// On the small phone the height gives 780 / 956 ≈ 0.816, which is held at 0.82, and `pad` and
// `font` hit their lower limits too. In the second row 852 / 956 ≈ 0.8912 is just below 393 / 440
// ≈ 0.8932, so the height sets `screen` while `side` follows the width. The tablet shows that
// nothing grows beyond 1.
test.each([
  ['a small phone', 360, 780, { screen: 0.82, pad: 0.76, font: 0.92, side: 0.8182, s24Blend: 1 }],
  ['a phone whose height decides', 393, 852, { screen: 0.8912, pad: 0.8042, font: 0.9238, side: 0.8932, s24Blend: 1 }],
  ['the design window', 440, 956, { screen: 1, pad: 1, font: 1, side: 1, s24Blend: 0 }],
  ['a tablet held sideways', 1280, 800, { screen: 1, pad: 1, font: 1, side: 1, s24Blend: 0 }],
])('%s', (_, width, height, expected) => {
  const factors = scaleFactors(width, height)
  for (const [name, value] of Object.entries(expected)) {
    // Four decimals allow a difference of less than 0.00005, enough for the rounded values in the
    // table.
    expect(factors[name as keyof typeof factors]).toBeCloseTo(value, 4)
  }
})

// The factors are constants worked out on import, so the module has to be loaded anew under a
// mocked window.
test('sizes are worked out for the window in which the app starts', () => {
  jest.isolateModules(() => {
    // The isolated registry has its own `react-native`; spying on the `Dimensions` imported at the
    // top wouldn't reach the module under test.
    const { Dimensions }: typeof import('react-native') = require('react-native')
    // Must come before `./scale` is required. The window is the small phone turned sideways, and
    // gives the same factors, as the shorter side is sorted out first.
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 780, height: 360, scale: 3, fontScale: 1 })
    const { vs, hs, pv, fv, lh }: typeof import('./scale') = require('./scale')
    // Unrounded: 20 × 0.82 = 16.4, 20 × 0.8182 ≈ 16.36, 64 × 0.76 = 48.64, 16.4 / 0.92 ≈ 17.83,
    // and 16.4 + 4 = 20.4, with the extra fully added at 0.82.
    expect([vs(20), hs(20), pv(64), fv(20), lh(20, 4)]).toEqual([16, 16, 49, 18, 20])
  })
})

// Both conditions of `useIsTablet` get a row that fails them: half a tablet is only 500 wide, and
// the phone's shorter side is 440, below 600, though it is 956 wide.
test.each([
  ['a tablet', { width: 900, height: 1280 }, 900, true, 600],
  ['a narrow half of a tablet’s screen', { width: 900, height: 1280 }, 500, false, 500],
  ['a phone held sideways', { width: 956, height: 440 }, 956, false, 956],
])('%s', (_, display, width, isTablet, contentWidth) => {
  jest.spyOn(Dimensions, 'get').mockImplementation(of => {
    // Only the window gets the row's width. The screen keeps the full display, which is what tells
    // a split tablet from a phone.
    const size = of === 'window' ? { ...display, width } : display
    return { ...size, scale: 2, fontScale: 1 }
  })
  const { result } = renderHook(() => [useIsTablet(), useContentWidth()])
  expect(result.current).toEqual([isTablet, contentWidth])
})
