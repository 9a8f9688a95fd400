/*
 * Samples the shape motions at card size 100 and checks their resting ends and the step between
 * neighbouring poses, then compares the star's path at chosen times.
 */
import {
  GRID_SQUARES,
  GRID_TONE,
  gridSquare,
  PULSE,
  QUARTER,
  quadDot,
  roundOf,
  STAR_MS,
  semi,
  starPathAt,
  TRIANGLE,
} from './shapeMotions'

test('every round begins and ends at rest, and no piece jumps within it', () => {
  const dots = [0, 1, 2, 3].map(quadDot)
  for (const motion of [semi(1), QUARTER, TRIANGLE, PULSE, GRID_TONE, ...dots, ...GRID_SQUARES.map(gridSquare)]) {
    const { poses } = roundOf(motion, 100)
    for (const pose of [poses[0], poses.at(-1)]) {
      // The fallbacks are far from rest, so a missing pose fails. A turn counts modulo 360:
      // QUARTER ends at -360, which looks like 0.
      expect(Math.hypot(pose?.x ?? 1, pose?.y ?? 1, (pose?.turn ?? 1) % 360, (pose?.scale ?? 0) - 1)).toBeCloseTo(0)
    }
    for (const [frame, { at, x, y, turn }] of poses.slice(1).entries()) {
      // The slice shifts the indexes by one, so poses[frame] is the pose just before this one.
      const before = poses[frame] ?? { at, x, y, turn }
      expect(at).toBeGreaterThan(before.at)
      expect(Math.hypot(x - before.x, y - before.y, turn - before.turn)).toBeLessThan(20)
    }
  }
})

test('the star blooms into the whole square and comes back', () => {
  expect(starPathAt(0)).toMatch(/^M50,0 A50,50 0 0 0 100,50 /)
  expect(starPathAt(1000)).toMatch(/^M100,0 A50,50 0 0 0 100,0 V100 /)
  expect(starPathAt(STAR_MS)).toBe(starPathAt(0))
})
