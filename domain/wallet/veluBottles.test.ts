/*
 * Checks that amounts split into whole bottles, with fractions dropped, negatives as zero, and
 * exact fills showing a full bottle.
 */
import { lastBottleLevel, splitVelu } from './veluBottles'

test.each([
  [2345, 2, 3, 45, 0.45],
  [300, 0, 3, 0, 1],
  [1000, 1, 0, 0, 1],
  [99.9, 0, 0, 99, 0.99],
  [0, 0, 0, 0, 0],
  [-5, 0, 0, 0, 0],
  [undefined, 0, 0, 0, 0],
])('%s ml', (ml, big, small, remainder, level) => {
  expect(splitVelu(ml)).toEqual({ big, small, remainder })
  expect(lastBottleLevel(ml)).toBe(level)
})
