/*
 * Feeds made-up gravity readings to `uprightAngle` and reads the turn in degrees. The chosen
 * upright outlasts each call, so the order of the readings within a test matters.
 */
import { setLayoutSize, uprightAngle } from './upright'

/** What the sensor reads in a device turned clockwise. */
const held = (degrees: number, gravity = 9.8) => {
  const angle = (degrees * Math.PI) / 180
  return { x: gravity * Math.sin(angle), y: -gravity * Math.cos(angle) }
}
const turned = (degrees: number, gravity?: number) => (uprightAngle(held(degrees, gravity)) * 180) / Math.PI

test('a phone follows gravity all the way round', () => {
  setLayoutSize(400, 800)
  expect([0, 30, -90].map(degrees => Math.round(turned(degrees)))).toEqual([0, 30, -90])
  expect(Math.abs(turned(180))).toBeCloseTo(180)
})

test('a tablet stands upright either way round once it is clearly turned over', () => {
  setLayoutSize(800, 1200)
  expect(turned(0)).toBeCloseTo(0)
  // The other upright takes over only within 0.6 rad, about 34°: 140° is still 40° away from it,
  // 150° only 30°.
  expect(turned(140)).toBeCloseTo(140)
  expect(turned(150)).toBeCloseTo(-30)
  expect(turned(130)).toBeCloseTo(-50)
  expect(turned(10)).toBeCloseTo(10)
})

test('a screen turned sideways has its upright at the nearer side, also when it lies flat', () => {
  setLayoutSize(400, 800)
  // Sets the upright back to 0, whatever the tests before have left.
  turned(0)
  setLayoutSize(800, 400)
  expect(turned(0, 1)).toBeCloseTo(-90)
  expect(turned(80)).toBeCloseTo(-10)
  expect(turned(-90)).toBeCloseTo(0)
})
