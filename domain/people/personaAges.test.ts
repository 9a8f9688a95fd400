/*
 * Checks which ages are offered for past and future selves, and which one is usual.
 */
import { personaAges, usualPersonaAge } from './personaAges'

test.each([
  [30, [5, 29, 20], [31, 90, 40]],
  [12, [5, 11, 5], [13, 90, 22]],
  [6, [5, 5, 5], [7, 90, 16]],
  [5, [], [6, 90, 15]],
  [85, [5, 84, 75], [86, 90, 90]],
  [90, [5, 89, 80], [91, 100, 100]],
  [101, [5, 100, 91], [102, 111, 111]],
])('at %d: first, last and usual age of past and future selves', (presentAge, past, future) => {
  const offered = [true, false].map(isPast => {
    const ages = personaAges(isPast, presentAge)
    // At 5 the past list is empty, so all three values are undefined and [] is left.
    return [ages[0], ages.at(-1), usualPersonaAge(isPast, ages)].filter(age => age !== undefined)
  })
  expect(offered).toEqual([past, future])
})
