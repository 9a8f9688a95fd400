import { ImageManipulator, type ImageRef, SaveFormat } from 'expo-image-manipulator'
import { whileHeld } from '@/device/system/whileHeld'

/** A photo's address, and its size in pixels as it is seen. */
export type Photo = { uri: string; width: number; height: number }
/** A square part of a photo, in its pixels. */
export type PhotoSquare = { originX: number; originY: number; size: number }

type Work = ReturnType<typeof ImageManipulator.manipulate>

/** Gives the finished picture for as long as it is used: it takes tens of megabytes. */
const withPicture = async <Result>(work: Work, use: (picture: ImageRef) => Promise<Result>): Promise<Result> =>
  whileHeld(await whileHeld(work, () => work.renderAsync()), use)

async function saved(work: Work, quality: number): Promise<Photo> {
  const jpeg = { format: SaveFormat.JPEG, compress: quality }
  const { uri, width, height } = await withPicture(work, picture => picture.saveAsync(jpeg))
  return { uri, width, height }
}

/** A phone's library holds only what the phone can show. */
export const canShowPhoto = async (_uri: string): Promise<boolean> => true

/** A copy, as a JPEG, whose longer side fits; the photo itself when it fits already. */
export const shrinkPhoto = async (uri: string, longestSide: number, quality: number): Promise<Photo> =>
  withPicture(ImageManipulator.manipulate(uri), async photo => {
    const { width, height } = photo
    if (Math.max(width, height) <= longestSide) return { uri, width, height }
    const size = width >= height ? { width: longestSide } : { height: longestSide }
    return saved(ImageManipulator.manipulate(photo).resize(size), quality)
  })

/** A copy, as a JPEG whose pixels lie as they are seen, without the camera's notes. */
export const rewritePhoto = async (uri: string, quality: number): Promise<Photo> =>
  saved(ImageManipulator.manipulate(uri), quality)

/** A copy, as a JPEG, turned by a quarter: clockwise, unless told otherwise. */
export const turnPhoto = async (uri: string, quality: number, degrees: 90 | -90 = 90): Promise<Photo> =>
  saved(ImageManipulator.manipulate(uri).rotate(degrees), quality)

/** The square alone, as a JPEG whose side is no longer than the given one. */
export async function cropPhoto(uri: string, square: PhotoSquare, longestSide: number, quality: number) {
  const { originX, originY, size } = square
  const work = ImageManipulator.manipulate(uri).crop({ originX, originY, width: size, height: size })
  if (size > longestSide) work.resize({ width: longestSide })
  return saved(work, quality)
}

/** The photo as a JPEG of the given width, in Base64. */
export async function photoInBase64(uri: string, width: number, quality: number): Promise<string | undefined> {
  const jpeg = { format: SaveFormat.JPEG, compress: quality, base64: true }
  const sized = ImageManipulator.manipulate(uri).resize({ width })
  return (await withPicture(sized, picture => picture.saveAsync(jpeg))).base64
}
