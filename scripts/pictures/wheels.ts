/*
 * Paints two colour wheels pixel by pixel from the domain's colour functions and saves them, with
 * a small icon made from the first.
 */
import sharp, { type Sharp } from 'sharp'
import { colorAt, darkAt } from '@/domain/wallet/veluColor'

const SIZE = 1020
const R = SIZE / 2

/** Each point has the colour that a knob takes there; the rim fades out over one pixel. */
const wheel = (colourAt: (x: number, y: number) => string) => {
  const pixels = Buffer.alloc(SIZE * SIZE * 4)
  for (let row = 0; row < SIZE; row++) {
    for (let column = 0; column < SIZE; column++) {
      const x = column + 0.5 - R
      const y = row + 0.5 - R
      // Opaque until one pixel from the rim: 0.4 inside it gives 102, and outside it is 0.
      const alpha = Math.round(255 * Math.min(1, Math.max(0, R - Math.hypot(x, y))))
      const rgb = Number.parseInt(colourAt(x / R, y / R).slice(1), 16)
      // Multiplied, not shifted: a shift would turn reddish colours negative, which the unsigned
      // write rejects.
      pixels.writeUInt32BE(rgb * 256 + alpha, (row * SIZE + column) * 4)
    }
  }
  return sharp(pixels, { raw: { width: SIZE, height: SIZE, channels: 4 } })
}

const save = (name: string, picture: Sharp) =>
  picture.png({ compressionLevel: 9, adaptiveFiltering: true }).toFile(`assets/images/wheels/${name}.png`)

const colours = wheel(colorAt)
save('velu-color-wheel', colours.clone())
save('velu-dark-wheel', wheel(darkAt))
// 148 and twice 16 make an icon 180 wide.
save(
  'velu-color-wheel-icon',
  colours.clone().resize(148).extend({ top: 16, right: 16, bottom: 16, left: 16, background: '#0000' }),
)
