/*
 * Edits photos with the browser's own decoder and canvas. Each edit decodes the photo anew from
 * its address, draws it through `drawn` and passes on the JPEG: `photoInBase64` as text, the
 * others under a new address. Only `shrinkPhoto` may give back the address that it got.
 */
import { addressOf, inBase64 } from '@/device/storage/files.web'
import type * as phone from './photo'

/**
 * Rejects when the photo can't be fetched or decoded, which is what `canShowPhoto` turns into its
 * answer.
 */
const read = async (uri: string) => createImageBitmap(await (await fetch(uri)).blob())

/** Draws a picture of the given size and writes it as a JPEG. */
const drawn = (
  width: number,
  height: number,
  quality: number,
  draw: (canvas: OffscreenCanvasRenderingContext2D) => void,
): Promise<Blob> => {
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')
  if (context) {
    // A JPEG has no clear ground: without this one, a drawing's would be black.
    context.fillStyle = 'white'
    context.fillRect(0, 0, width, height)
    draw(context)
  }
  return canvas.convertToBlob({ type: 'image/jpeg', quality })
}

const scaled = async (photo: ImageBitmap, scale: number, quality: number) => {
  // Rounded before drawing, so that the size handed back is exactly that of the file.
  const [width, height] = [Math.round(photo.width * scale), Math.round(photo.height * scale)]
  const file = await drawn(width, height, quality, canvas => canvas.drawImage(photo, 0, 0, width, height))
  return { file, width, height }
}

const address = (file: Blob) => addressOf(file, 'photo.jpg')

// Most browsers don't know an iPhone's photos.
export const canShowPhoto: typeof phone.canShowPhoto = uri =>
  read(uri).then(
    () => true,
    () => false,
  )

export const shrinkPhoto: typeof phone.shrinkPhoto = async (uri, longestSide, quality) => {
  const photo = await read(uri)
  const scale = longestSide / Math.max(photo.width, photo.height)
  // With a limit of 1000, a photo of 4000 by 3000 has a scale of 0.25 and becomes 1000 by 750.
  // From 1 on it fits already, and drawing it would only enlarge it or cost quality.
  if (scale >= 1) return { uri, width: photo.width, height: photo.height }
  const { file, ...size } = await scaled(photo, scale, quality)
  return { uri: address(file), ...size }
}

export const rewritePhoto: typeof phone.rewritePhoto = async (uri, quality) => {
  // Even at full size the drawing matters: a canvas holds pixels alone, so the metadata stays
  // behind.
  const { file, ...size } = await scaled(await read(uri), 1, quality)
  return { uri: address(file), ...size }
}

export const turnPhoto: typeof phone.turnPhoto = async (uri, quality, degrees = 90) => {
  const photo = await read(uri)
  const [width, height] = [photo.height, photo.width]
  const file = await drawn(width, height, quality, canvas => {
    // A canvas turns about its origin, so that moves to the middle first and the photo is drawn
    // centred on it. A photo of 4000 by 3000 then exactly fills 3000 by 4000.
    canvas.translate(width / 2, height / 2)
    canvas.rotate((degrees * Math.PI) / 180)
    canvas.drawImage(photo, -photo.width / 2, -photo.height / 2)
  })
  return { uri: address(file), width, height }
}

export const cropPhoto: typeof phone.cropPhoto = async (uri, { originX, originY, size }, longestSide, quality) => {
  const photo = await read(uri)
  // With a limit of 1000, a square of 2000 shrinks to 1000, while one of 800 stays as it is.
  const side = Math.min(size, longestSide)
  const file = await drawn(side, side, quality, canvas =>
    canvas.drawImage(photo, originX, originY, size, size, 0, 0, side, side),
  )
  return { uri: address(file), width: side, height: side }
}

export const photoInBase64: typeof phone.photoInBase64 = async (uri, width, quality) => {
  const photo = await read(uri)
  return inBase64((await scaled(photo, width / photo.width, quality)).file)
}
