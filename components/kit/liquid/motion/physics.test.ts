/*
 * Steps the liquid by hand with fixed times and compares the numbers, without frames or a sensor.
 * The gauge of the sensor's pace is shared by the whole module, so the test that slows it down
 * stands last: the swings before it need the stiff spring.
 */
import {
  createLiquid,
  excite,
  frameSeconds,
  MAX_ENERGY,
  motionGauge,
  shakeLiquid,
  stepLiquid,
  wrapDelta,
} from './physics'

const run = (liquid: ReturnType<typeof createLiquid>, seconds: number) => {
  const angles: number[] = []
  for (let i = 0; i < seconds * 60; i++) {
    stepLiquid(liquid, 1 / 60)
    angles.push(liquid.angle)
  }
  return angles
}

test.each([
  [Math.PI, -Math.PI],
  [-Math.PI, -Math.PI],
  [1.5 * Math.PI, -0.5 * Math.PI],
  [0.5, 0.5],
])('%s is the same angle as %s', (angle, wrapped) => expect(wrapDelta(angle)).toBeCloseTo(wrapped, 10))

test('a tilted liquid swings past the level and comes to rest there', () => {
  const liquid = createLiquid()
  liquid.target = 0.5
  const angles = run(liquid, 3)
  // With stiffness 160 and damping 11 the swing overshoots by about a fifth, to roughly 0.61.
  expect(Math.max(...angles)).toBeGreaterThan(0.55)
  expect(angles.at(-1)).toBeCloseTo(0.5, 3)
})

test('it takes the short way round, and forgets an angle that is none', () => {
  const liquid = createLiquid()
  liquid.angle = 3
  liquid.target = -3
  // From 3 to −3 the short way is 0.28 onwards, so the angle passes π and is not wrapped back.
  expect(run(liquid, 3).at(-1)).toBeCloseTo(2 * Math.PI - 3, 2)
  liquid.angle = Number.NaN
  stepLiquid(liquid, 1 / 60)
  expect(liquid.angle).toBe(0)
})

test('waves calm down at the same pace whatever the frame rate', () => {
  const [fast, slow] = [createLiquid(22), createLiquid(22)]
  for (let i = 0; i < 120; i++) stepLiquid(fast, 1 / 120)
  for (let i = 0; i < 30; i++) stepLiquid(slow, 1 / 30)
  expect(fast.energy).toBeCloseTo(slow.energy, 6)
  expect(fast.energy).toBeCloseTo(2 + 20 * 0.94 ** 60, 6)
})

test('a shake adds to the waves, a steady hand does not', () => {
  const liquid = createLiquid()
  const feel = (x: number) => shakeLiquid(liquid, { x, y: 0, z: 0 })
  feel(5)
  // A change of 0.3 is under the threshold of 0.4 but is still remembered: the next one is 5.3 −
  // 0.3 = 5, which adds 5 × 0.6 = 3.
  feel(5.3)
  expect(liquid.energy).toBe(2)
  feel(0.3)
  expect(liquid.energy).toBeCloseTo(5)
  excite(liquid, 100)
  expect(liquid.energy).toBe(MAX_ENERGY)
})

test('a pause between frames counts as a short step', () => {
  expect([frameSeconds(100, null), frameSeconds(10_100, 100)]).toEqual([1 / 60, 0.05])
})

test('a slow sensor softens the spring; a sample counts once', () => {
  motionGauge.update(1)
  for (let i = 0; i < 50; i++) motionGauge.update(1)
  expect(motionGauge.k()).toBe(160)
  // Each gap of 2 s counts as 0.5, so the first already lifts the average from 0.016 to about
  // 0.089, past the limit of 0.05.
  for (let time = 3; time < 8; time += 2) motionGauge.update(time)
  expect([motionGauge.k(), motionGauge.c()]).toEqual([50, 5])
})
