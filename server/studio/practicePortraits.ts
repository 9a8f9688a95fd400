/*
 * Turns one photo into five stamped portraits, four casual and one formal, by image filters alone.
 * The photo is turned upright, measured, and cropped to a square that all the looks start from.
 * Photos that cannot be read or are too small are refused with 422.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp, { type Sharp } from 'sharp'
import type { PortraitStyle } from '@/domain/records/account/portrait'
import { Refusal } from '@/server/core/requests/refusal'

/**
 * Exactly 200 still passes.
 */
const SMALLEST_SIDE_PX = 200
const SIDE_PX = 768
const STAMP = join(__dirname, 'practice-stamp.svg')

/** The same photo five times over, each a little different. No face is made anew here, which the stamp says. */
const LOOKS: { style: PortraitStyle; change: (photo: Sharp) => Sharp }[] = [
  { style: 'casual', change: photo => photo.modulate({ brightness: 1.05, saturation: 1.2 }) },
  { style: 'casual', change: photo => photo.flop().tint('#ffe3c2') },
  { style: 'casual', change: photo => photo.tint('#cfe3ff') },
  { style: 'casual', change: photo => photo.extract(closeUp).resize(SIDE_PX).modulate({ saturation: 0.85 }) },
  { style: 'formal', change: photo => photo.grayscale().linear(1.1, -8) },
]
/**
 * In pixels: 576 by 576 from left 96 and top 48, so more is cut off below than above.
 */
const closeUp = { left: SIDE_PX / 8, top: SIDE_PX / 16, width: (SIDE_PX * 3) / 4, height: (SIDE_PX * 3) / 4 }

/** Drawn characters get flat, strong colours. */
const asCharacter = (photo: Sharp) => photo.median(9).modulate({ saturation: 1.5 })

/** Stands in for the service that makes portraits from a photo of one's face. */
export async function practicePortraits(file: string, isCharacter: boolean) {
  const source = sharp(file, { failOn: 'error' }).autoOrient()
  // This is the size after turning upright. Only the header is read here, so damaged pixels come
  // to light in the resize below.
  const { autoOrient: size } = await source.metadata().catch(() => {
    throw new Refusal(422, 'invalid_image')
  })
  // The shorter side counts: 150 by 300 is refused. It must be measured before the resize, which
  // enlarges small photos too.
  if (Math.min(size.width, size.height) < SMALLEST_SIDE_PX) {
    throw new Refusal(422, 'poor_photo', undefined, { reason: 'too_small' })
  }
  const square = await source
    .resize(SIDE_PX, SIDE_PX, { position: 'attention' })
    .toBuffer()
    .catch(() => {
      throw new Refusal(422, 'invalid_image')
    })
  const stamp = await readFile(STAMP)
  // The results keep the order of `LOOKS` whichever is done first, so the formal one comes last.
  return Promise.all(
    LOOKS.map(async ({ style, change }) => {
      // Each look starts from a new `sharp` on the same square, and is rendered before stamping so
      // that its filters leave the stamp alone.
      const changed = await change(isCharacter ? asCharacter(sharp(square)) : sharp(square)).toBuffer()
      const picture = await sharp(changed)
        .composite([{ input: stamp, left: SIDE_PX - 115, top: SIDE_PX - 80 }])
        .jpeg({ quality: 85 })
        .toBuffer()
      return { style, picture }
    }),
  )
}
