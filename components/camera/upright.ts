import { Dimensions } from 'react-native'
import { isTabletSize } from '@/components/kit/scale'
import { cropPhoto, type Photo, rewritePhoto, turnPhoto } from '@/device/media/photo'
import { motionSensor } from '@/device/system/motion'

const QUALITY = 0.92
const SAMPLE_LIMIT_MS = 250
/** In m/s². With less of gravity along its screen, a phone lies too flat to tell. */
const LEAST_PULL = 4

/** Along the screen's axes: an upright phone reads about (0, −9.8). */
type Gravity = { x: number; y: number }

/** How the phone is held right now; null when it doesn't say so in time. */
export const sampleGravity = (limitMs = SAMPLE_LIMIT_MS) =>
  new Promise<Gravity | null>(resolve => {
    let isSettled = false
    let listening: { remove: () => void } | undefined
    const settle = (sample: Gravity | null) => {
      isSettled = true
      clearTimeout(limit)
      listening?.remove()
      resolve(sample)
    }
    const limit = setTimeout(settle, limitMs, null)
    motionSensor
      .isAvailable()
      .then(isAvailable => {
        if (!isAvailable || isSettled) return settle(null)
        listening = motionSensor.addListener(({ accelerationIncludingGravity: pull }) => {
          if (pull) settle({ x: pull.x, y: pull.y })
        })
      })
      .catch(() => settle(null))
  })

/** By how many degrees, clockwise, the photo of a phone held like this must be turned. */
export function landscapeTurnFor(sample: Gravity | null): 0 | 90 | -90 {
  if (!sample || Math.hypot(sample.x, sample.y) < LEAST_PULL) return 0
  const angle = (Math.atan2(sample.x, -sample.y) * 180) / Math.PI
  if (Math.abs(angle) < 60 || Math.abs(angle) > 120) return 0
  return angle > 0 ? 90 : -90
}

/** Whether a video would lie on its side now: the camera turns only photos. A tablet's screen turns with it. */
export async function isHeldSideways(): Promise<boolean> {
  const { width, height } = Dimensions.get('screen')
  return !isTabletSize(width, height) && landscapeTurnFor(await sampleGravity()) !== 0
}

/** The photo with its scene upright; as it came, when that can't be done. */
export async function uprightPhoto(photo: Photo, sample: Gravity | null): Promise<Photo> {
  try {
    const plain = await rewritePhoto(photo.uri, QUALITY)
    const turn = landscapeTurnFor(sample)
    // A wide one has been turned by the camera itself.
    return turn && plain.height > plain.width ? await turnPhoto(plain.uri, QUALITY, turn) : plain
  } catch {
    return photo
  }
}

/** The largest square in the middle of the photo; the photo, when that can't be cut. */
export async function centerSquare(photo: Photo): Promise<Photo> {
  const { uri, width, height } = photo
  const size = Math.min(width, height)
  if (size === 0 || width === height) return photo
  const square = { originX: Math.round((width - size) / 2), originY: Math.round((height - size) / 2), size }
  return cropPhoto(uri, square, size, QUALITY).catch(() => photo)
}
