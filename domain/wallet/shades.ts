import { contrastOf } from '@/domain/math/contrast'
import { hexToRgb, hslOf, hslToHex, type Rgb, toHex } from './veluColor'

const DARK = '#1A1D21'
const DARK_RGB: Rgb = [26, 29, 33]
const WHITE = '#FFFFFF'

/** White or dark, whichever has the greater contrast with a fill. */
export const readableOn = (fill: string) => (contrastOf(WHITE, fill) > contrastOf(DARK, fill) ? WHITE : DARK)

/** The same hue, a little richer, and dark enough for a text. */
export function deepShadeOf(color: string, lightness = 0.3) {
  const rgb = hexToRgb(color)
  if (!rgb) return DARK
  const { hue, saturation } = hslOf(rgb)
  return hslToHex(hue, Math.min(1, saturation * 1.05 + 0.05), lightness).toLowerCase()
}

export function halfwayTo(color: string, other: string) {
  const [from, to] = [hexToRgb(color), hexToRgb(other)]
  if (!from || !to) return color
  const between = (channel: 0 | 1 | 2) => (from[channel] + to[channel]) / 2
  return toHex([between(0), between(1), between(2)]).toLowerCase()
}

export const withAlpha = (color: string, alpha: number) => `rgba(${hexToRgb(color) ?? DARK_RGB},${alpha})`
