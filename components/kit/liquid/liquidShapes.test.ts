/*
 * Checks the paths of a liquid as plain numbers: where the surface lies, how far it reaches and
 * what it turns about are read back from the points of each path. The bottle is checked by area
 * instead, on a grid of cells laid once over its outline.
 */
import { fillYOf, liquidPivot } from '@/components/kit/liquid/bottle/bottleShape'
import { BOTTLE_OUTLINE } from '@/data/bottleOutline'
import { bottleLiquidPath, buildLiquidPath, levelPreviewPath, pivotYFor, turnedAbout } from './liquidPath'

/** The points that a path runs through. */
const pointsOf = (path: string) =>
  [...path.matchAll(/(-?[\d.]+),(-?[\d.]+)(?= [QLZ])/g)].map(([, x, y]) => ({ x: Number(x), y: Number(y) }))

const heightAt = (path: string, x: number) =>
  pointsOf(path).reduce((best, point) => (Math.abs(point.x - x) < Math.abs(best.x - x) ? point : best)).y

test.each([
  ['a view', (angle: number) => buildLiquidPath(400, 800, 300, 0, 0, angle), 400, 300],
  ['a preview', (angle: number) => levelPreviewPath(400, 800, 300, 0, 0, angle), 400, 300],
  ['a bottle', (angle: number) => bottleLiquidPath(0, 0, angle, 200), 260, 200],
])('a still liquid in %s is flat and climbs at the walls while upright', (_, build, width, level) => {
  const upright = build(0)
  expect(heightAt(upright, width / 2)).toBeCloseTo(level, 0)
  // The climb is 20 at the wall itself, but the curve runs through the middles between samples 4
  // apart, so its highest point there lies nearer 17.
  for (const wall of [0, width]) expect(heightAt(upright, wall)).toBeLessThan(level - 15)
  // The last two points are the lower corners of the body, not its surface. At 40° the cosine is
  // 0.77, below the 0.9 where the climb begins, so each remaining y is the level.
  const leaning = pointsOf(build(40)).slice(0, -2)
  expect(new Set(leaning.map(({ y }) => y))).toEqual(new Set([level]))
})

test('the tilted surface covers the view from side to side', () => {
  for (const angle of [0, 30, 89, 90, 91, 180, -135]) {
    const xs = pointsOf(buildLiquidPath(400, 800, 300, 40, 1, angle)).map(({ x }) => x)
    expect(Math.min(...xs)).toBeLessThan(-800)
    expect(Math.max(...xs)).toBeGreaterThan(1200)
    expect(xs.some(Number.isNaN)).toBe(false)
  }
})

test('an upright surface turns about its own height, one upside down about the middle', () => {
  expect([pivotYFor(0, 100, 800), pivotYFor(180, 100, 800)]).toEqual([100, 400])
})

test('a drawing turns clockwise about its point', () => {
  const [a, b, c, d, e, f] = turnedAbout(90, 10, 20)
  const placeOf = (x: number, y: number) => [a * x + c * y + e, b * x + d * y + f].map(Math.round)
  expect([placeOf(10, 20), placeOf(15, 20)]).toEqual([
    [10, 20],
    [10, 25],
  ])
})

/**
 * Counts the edges that a ray to the right crosses: an odd number means inside. Starting from the
 * last point closes the outline, and a level edge fails the first test, so nothing is divided by
 * zero.
 */
const isInBottle = (x: number, y: number) => {
  let inside = false
  let [fromX, fromY] = BOTTLE_OUTLINE.at(-1) ?? [0, 0]
  for (const [toX, toY] of BOTTLE_OUTLINE) {
    if (fromY > y !== toY > y && x < ((toX - fromX) * (y - fromY)) / (toY - fromY) + fromX) inside = !inside
    fromX = toX
    fromY = toY
  }
  return inside
}

const CELL = 2
const cells = Array.from({ length: 130 * 169 }, (_, i) => ({
  x: (i % 130) * CELL + 1,
  y: Math.floor(i / 130) * CELL + 1,
}))
const bottle = cells.filter(({ x, y }) => isInBottle(x, y))

/**
 * The angle is in radians here. Upright, a cell counts if its y is at least the pivot's; after a
 * quarter turn, if its x is at most the pivot's.
 */
const amountBelow = (pivot: { x: number; y: number }, angle: number) =>
  bottle.filter(({ x, y }) => (y - pivot.y) * Math.cos(angle) >= (x - pivot.x) * Math.sin(angle)).length * CELL ** 2

test.each([0.1, 0.5, 0.95])('a bottle filled to %s holds the same amount however it is turned', level => {
  const upright = amountBelow(liquidPivot(fillYOf(level), 0), 0)
  for (const angle of [0.4, 1.2, Math.PI / 2, 2.5, Math.PI, -2]) {
    const turned = amountBelow(liquidPivot(fillYOf(level), angle), angle)
    expect(Math.abs(turned - upright)).toBeLessThan(600) // of 56 000
  }
})
