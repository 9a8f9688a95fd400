import { addressOf } from './files.web'
import type * as phone from './photo'

export const shrinkPhoto: typeof phone.shrinkPhoto = async (uri, longestSide, quality) => {
  const photo = await createImageBitmap(await (await fetch(uri)).blob())
  const scale = longestSide / Math.max(photo.width, photo.height)
  if (scale >= 1) return uri
  const canvas = new OffscreenCanvas(Math.round(photo.width * scale), Math.round(photo.height * scale))
  canvas.getContext('2d')?.drawImage(photo, 0, 0, canvas.width, canvas.height)
  return addressOf(await canvas.convertToBlob({ type: 'image/jpeg', quality }), 'photo.jpg')
}
