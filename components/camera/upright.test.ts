/*
 * Checks how gravity readings turn into a photo's rotation, how the square is cut and how long the
 * sensor is listened to. The photo and motion modules are mocked, so no image is handled and only
 * arguments and results count.
 */
import { cropPhoto, rewritePhoto, turnPhoto } from '@/device/media/photo'
import { motionSensor } from '@/device/system/motion'
import { centerSquare, landscapeTurnFor, sampleGravity, uprightPhoto } from './upright'

jest.mock('@/device/media/photo', () => ({ cropPhoto: jest.fn(), rewritePhoto: jest.fn(), turnPhoto: jest.fn() }))
jest.mock('@/device/system/motion', () => ({ motionSensor: { isAvailable: jest.fn(), addListener: jest.fn() } }))

/**
 * Gravity for a turn in the screen plane: 0 gives (0, -9.8) and 90 gives (9.8, 0), so positive
 * degrees mean the right side.
 */
const tilted = (degrees: number) => ({
  x: 9.8 * Math.sin((degrees * Math.PI) / 180),
  y: -9.8 * Math.cos((degrees * Math.PI) / 180),
})
const TALL = { uri: 'shot', width: 3000, height: 4000 }

beforeEach(() => jest.resetAllMocks())

// The cases close in on the limits of 60 and 120 degrees. Lying flat comes with a sideways pull of
// 3.9, too weak to count.
test.each([
  ['upright', tilted(0), 0],
  ['upside down', tilted(180), 0],
  ['nearly on its side', tilted(59.9), 0],
  ['on its right side', tilted(60.1), 90],
  ['on its left side', tilted(-119.9), -90],
  ['past its side', tilted(120.1), 0],
  ['lying flat', { x: 3.9, y: 0 }, 0],
  ['without a sensor', null, 0],
])('a phone held %s', (_, sample, turn) => expect(landscapeTurnFor(sample)).toBe(turn))

test('only a tall photo is turned, and one that cannot be stays as it came', async () => {
  jest.mocked(turnPhoto).mockImplementation(async (uri, _, by) => ({ uri: `${uri} ${by}`, width: 4000, height: 3000 }))
  jest.mocked(rewritePhoto).mockResolvedValueOnce({ ...TALL, uri: 'plain' })
  expect((await uprightPhoto(TALL, tilted(-90))).uri).toBe('plain -90')
  jest.mocked(rewritePhoto).mockResolvedValueOnce({ uri: 'wide', width: 4000, height: 3000 })
  // Rewriting has already made this one wide, so it must not be turned as well.
  expect((await uprightPhoto(TALL, tilted(90))).uri).toBe('wide')
  jest.mocked(rewritePhoto).mockRejectedValueOnce(new Error('full'))
  expect(await uprightPhoto(TALL, tilted(90))).toBe(TALL)
})

test('the square is cut from the middle, at its full size', async () => {
  jest.mocked(cropPhoto).mockRejectedValue(new Error('full'))
  expect(await centerSquare(TALL)).toBe(TALL)
  // (4000 - 3000) / 2 = 500 is cut off above, and as much below.
  expect(cropPhoto).toHaveBeenCalledWith('shot', { originX: 0, originY: 500, size: 3000 }, 3000, 0.92)
})

test('the sensor is listened to until its first reading, and not at all when it answers too late', async () => {
  const remove = jest.fn()
  jest.mocked(motionSensor.isAvailable).mockResolvedValueOnce(true)
  jest.mocked(motionSensor.addListener).mockImplementation(tell => {
    // A reading without gravity must be passed over; the second one ends the wait.
    setTimeout(tell, 0, {})
    setTimeout(tell, 0, { accelerationIncludingGravity: { x: 9, y: 1, z: 0 } })
    return { remove }
  })
  expect(await sampleGravity(30_000)).toEqual({ x: 9, y: 1 })
  expect(remove).toHaveBeenCalled()

  const late = new Promise<boolean>(resolve => setTimeout(resolve, 20, true))
  jest.mocked(motionSensor.isAvailable).mockReturnValueOnce(late)
  expect(await sampleGravity(1)).toBeNull()
  // Waits for the late answer to arrive, so that the count below would include a listener added
  // after the time limit.
  await late
  expect(motionSensor.addListener).toHaveBeenCalledTimes(1)
})
