import { ImageManipulator, type ImageRef, SaveFormat } from 'expo-image-manipulator'

/** A photo's address, and its size in pixels as it is seen. */
export type Photo = { uri: string; width: number; height: number }
/** A square part of a photo, in its pixels. */
export type PhotoSquare = { originX: number; originY: number; size: number }

async function saved(photo: ImageRef, quality: number): Promise<Photo> {
  const { uri, width, height } = await photo.saveAsync({ format: SaveFormat.JPEG, compress: quality })
  return { uri, width, height }
}

/** A phone's library holds only what the phone can show. */
export const canShowPhoto = async (_uri: string): Promise<boolean> => true

/** A copy, as a JPEG, whose longer side fits; the photo itself when it fits already. */
export async function shrinkPhoto(uri: string, longestSide: number, quality: number): Promise<Photo> {
  const photo = await ImageManipulator.manipulate(uri).renderAsync()
  const { width, height } = photo
  if (Math.max(width, height) <= longestSide) return { uri, width, height }
  const size = width >= height ? { width: longestSide } : { height: longestSide }
  return saved(await ImageManipulator.manipulate(photo).resize(size).renderAsync(), quality)
}

/** A copy, as a JPEG whose pixels lie as they are seen, without the camera's notes. */
export const rewritePhoto = async (uri: string, quality: number): Promise<Photo> =>
  saved(await ImageManipulator.manipulate(uri).renderAsync(), quality)

/** A copy, as a JPEG, turned by a quarter: clockwise, unless told otherwise. */
export const turnPhoto = async (uri: string, quality: number, degrees: 90 | -90 = 90): Promise<Photo> =>
  saved(await ImageManipulator.manipulate(uri).rotate(degrees).renderAsync(), quality)

/** The square alone, as a JPEG whose side is no longer than the given one. */
export async function cropPhoto(uri: string, square: PhotoSquare, longestSide: number, quality: number) {
  const { originX, originY, size } = square
  const work = ImageManipulator.manipulate(uri).crop({ originX, originY, width: size, height: size })
  if (size > longestSide) work.resize({ width: longestSide })
  return saved(await work.renderAsync(), quality)
}

/** The photo as a JPEG of the given width, in Base64. */
export async function photoInBase64(uri: string, width: number, quality: number): Promise<string | undefined> {
  const sized = await ImageManipulator.manipulate(uri).resize({ width }).renderAsync()
  return (await sized.saveAsync({ format: SaveFormat.JPEG, compress: quality, base64: true })).base64
}
