import { cropPhoto, type Photo, type PhotoSquare } from '@/device/media/photo'
import { clamp } from '@/domain/math/clamp'

type Size = { width: number; height: number }

/** How a picture lies behind the square: moved from the middle, in points, and enlarged about its own. */
export type Placement = { zoom: number; x: number; y: number }
export const CENTRED: Placement = { zoom: 1, x: 0, y: 0 }

const MAX_ZOOM = 6
const MIN_ZOOM = 0.62
const GIVE = 0.55
const SMALLEST_SQUARE = 16

/** Points per pixel at which the picture's shorter side fills the square. */
export const coverScale = ({ width, height }: Size, side: number) => side / Math.max(1, Math.min(width, height))

/** The zoom for what the fingers ask. Below 1 it gives way a little, like a spring. */
export const zoomFor = (pinched: number) =>
  pinched >= 1 ? Math.min(MAX_ZOOM, pinched) : Math.max(MIN_ZOOM, 1 - (1 - pinched) * GIVE)

/** The nearest placement in which the picture covers the whole square. */
export function covering({ zoom, x, y }: Placement, photo: Size, side: number): Placement {
  const scale = coverScale(photo, side) * Math.max(1, zoom)
  const spare = (length: number) => Math.max(0, (length * scale - side) / 2)
  const [right, down] = [spare(photo.width), spare(photo.height)]
  return { zoom, x: clamp(x, -right, right), y: clamp(y, -down, down) }
}

/** What of the picture lies in the square. */
export function squareAt({ zoom, x, y }: Placement, photo: Size, side: number): PhotoSquare {
  const scale = coverScale(photo, side) * zoom
  const size = side / scale
  const start = (length: number, moved: number) =>
    clamp(Math.round((length - size) / 2 - moved / scale), 0, Math.max(0, length - Math.floor(size)))
  return {
    originX: start(photo.width, x),
    originY: start(photo.height, y),
    size: Math.min(Math.floor(size), photo.width, photo.height),
  }
}

/** Writes the chosen square into a file of its own, and gives that file's address. */
export async function cutOut(chosen: Photo & PhotoSquare, longestSide: number, quality: number): Promise<string> {
  const { uri, originX, originY, size, width, height } = chosen
  const side = Math.min(Math.max(SMALLEST_SQUARE, size), width, height)
  // A phone cuts nothing out of a photo when the square reaches beyond it.
  const square = { originX: Math.min(originX, width - side), originY: Math.min(originY, height - side), size: side }
  return (await cropPhoto(uri, square, longestSide, quality)).uri
}
