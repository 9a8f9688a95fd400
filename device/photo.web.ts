/*
 * Shrinks photos on a canvas, for use as a new address or as Base64 text. Both ways decode with
 * `read` and draw with `scaled`; they differ in how the scale is found and where the JPEG goes.
 */
import { addressOf } from './files.web'
import type * as phone from './photo'

const read = async (uri: string) => createImageBitmap(await (await fetch(uri)).blob())

const scaled = (photo: ImageBitmap, scale: number, quality: number): Promise<Blob> => {
  const canvas = new OffscreenCanvas(Math.round(photo.width * scale), Math.round(photo.height * scale))
  canvas.getContext('2d')?.drawImage(photo, 0, 0, canvas.width, canvas.height)
  return canvas.convertToBlob({ type: 'image/jpeg', quality })
}

export const shrinkPhoto: typeof phone.shrinkPhoto = async (uri, longestSide, quality) => {
  const photo = await read(uri)
  const scale = longestSide / Math.max(photo.width, photo.height)
  // A longer side of 4000 and a limit of 1000 give 0.25; from 1 on the photo fits and keeps its
  // address.
  return scale >= 1 ? uri : addressOf(await scaled(photo, scale, quality), 'photo.jpg')
}

const inBase64 = (file: Blob) =>
  new Promise<string | undefined>((resolve, reject) => {
    const reader = new FileReader()
    // A data URL is a header, a comma and then the Base64 text, which itself never holds a comma.
    reader.onload = () => resolve(String(reader.result).split(',')[1])
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })

export const photoInBase64: typeof phone.photoInBase64 = async (uri, width, quality) => {
  const photo = await read(uri)
  return inBase64(await scaled(photo, width / photo.width, quality))
}
