/*
 * Drives the shared engine with fake timers and made-up sensor readings. The tests watch the
 * frames that subscribers get and the calls that reach the sensor, and some end by checking that
 * no timer is left. The engine keeps its liquid at module level, so each test has to end its
 * subscriptions, and the angle carries over from one to the next.
 */
import { setLayoutSize } from '@/components/kit/liquid/motion/upright'
import { feedMotion, motionSensor } from '@/device/system/motion'
import { type LiquidFrame, subscribeVeluBottleEngine } from './bottleEngine'

// The web module takes the place of the native one here, which lets a test feed in readings by
// hand.
jest.mock('@/device/system/motion', () => jest.requireActual('@/device/system/motion.web'))

const addListener = jest.spyOn(motionSensor, 'addListener')
/**
 * This is the sensor's own interval, not the global timer of that name.
 */
const setInterval = jest.spyOn(motionSensor, 'setInterval')

/** Lets the sensor answer, then frames pass. */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)

const tilt = (x: number, timestamp: number) =>
  feedMotion?.({ accelerationIncludingGravity: { x, y: -9.8, z: 0, timestamp }, acceleration: { x: 0, y: 0, z: 0 } })

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  setLayoutSize(400, 800)
})

test('all bottles share one frame loop and one sensor, as fast as the fastest asks', async () => {
  const frames: LiquidFrame[][] = [[], []]
  const stopSlow = subscribeVeluBottleEngine(frame => frames[0]?.push(frame), 50)
  const stopFast = subscribeVeluBottleEngine(frame => frames[1]?.push(frame), 16)
  await pass(100)
  expect(addListener).toHaveBeenCalledTimes(1)
  expect(setInterval).toHaveBeenLastCalledWith(16)
  expect(frames[0]?.length).toBeGreaterThan(3)
  // Both lists hold the same frames, although the two bottles asked for different sensor rates;
  // the rate does not thin out the frames.
  expect(frames[0]).toEqual(frames[1])

  stopFast()
  // The second call finds its subscriber already removed and does nothing.
  stopFast()
  expect(setInterval).toHaveBeenLastCalledWith(50)
  stopSlow()
  expect(jest.getTimerCount()).toBe(0)
})

test('the liquid follows the device, and goes on from where it stood', async () => {
  let angle = 0
  const follow = () => subscribeVeluBottleEngine(frame => (angle = frame.angle), 16)
  let stop = follow()
  await pass(20)
  tilt(9.8, 1)
  await pass(1400)
  // Equal pulls of 9.8 sideways and downwards mean a tilt of 45 degrees.
  expect(angle).toBeCloseTo(-Math.PI / 4, 1)
  stop()
  // This reading comes while no bottle listens. One frame after the restart the angle is still
  // near -0.785, because the liquid outlives the loop.
  tilt(-9.8, 2)
  stop = follow()
  await pass(17)
  expect(angle).toBeLessThan(-0.6)
  stop()
})

test('a sensor that has gone silent is asked anew', async () => {
  const stop = subscribeVeluBottleEngine(() => {}, 16)
  await pass(1400)
  expect(addListener).toHaveBeenCalledTimes(1)
  await pass(200)
  expect(addListener).toHaveBeenCalledTimes(2)
  stop()
})

test('a sensor that answers after the last bottle has gone is left alone', async () => {
  subscribeVeluBottleEngine(() => {}, 16)()
  await pass(100)
  expect(addListener).not.toHaveBeenCalled()
})

test('without a sensor the liquid still waves', async () => {
  jest.spyOn(motionSensor, 'isAvailable').mockRejectedValueOnce(new Error('none'))
  const phases: number[] = []
  const stop = subscribeVeluBottleEngine(frame => phases.push(frame.phase), 16)
  await pass(100)
  // With no frame at all the comparison is against infinity and fails, so an empty list cannot
  // pass.
  expect(phases.at(-1)).toBeGreaterThan(phases[0] ?? Number.POSITIVE_INFINITY)
  stop()
})

test('bottles may come and go while a frame is handed out', async () => {
  const seen: string[] = []
  const stopLate = jest.fn()
  const stopFirst = subscribeVeluBottleEngine(() => {
    seen.push('first')
    // Removing the sole subscriber stops the loop, and the next line starts a new one. The
    // newcomer is not in the copy being walked through, so it first hears the following frame.
    stopFirst()
    stopLate.mockImplementation(subscribeVeluBottleEngine(() => seen.push('late'), 16))
  }, 16)
  jest.advanceTimersToNextTimer()
  expect(seen).toEqual(['first'])
  jest.advanceTimersToNextTimer()
  expect(seen).toEqual(['first', 'late'])
  stopLate()
  expect(jest.getTimerCount()).toBe(0)
})
