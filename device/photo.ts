import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

/** Gives the address of a copy, as a JPEG, whose longer side fits; that of the photo itself when it fits already. */
export async function shrinkPhoto(uri: string, longestSide: number, quality: number): Promise<string> {
  const photo = await ImageManipulator.manipulate(uri).renderAsync()
  if (Math.max(photo.width, photo.height) <= longestSide) return uri
  const size = photo.width >= photo.height ? { width: longestSide } : { height: longestSide }
  const small = await ImageManipulator.manipulate(photo).resize(size).renderAsync()
  return (await small.saveAsync({ format: SaveFormat.JPEG, compress: quality })).uri
}

/** The photo as a JPEG of the given width, in Base64. */
export async function photoInBase64(uri: string, width: number, quality: number): Promise<string | undefined> {
  const sized = await ImageManipulator.manipulate(uri).resize({ width }).renderAsync()
  return (await sized.saveAsync({ format: SaveFormat.JPEG, compress: quality, base64: true })).base64
}
