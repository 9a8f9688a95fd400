import { clamp } from '@/domain/math/clamp'
import type { Color } from './shapes'

/**
 * A colour of stationery in a theme. In the dark one, light and dark change places within a band that is neither black
 * nor white, and the tint stays. What is no hex colour stays as it is.
 */
export function dc(color: string, mode: 'light' | 'dark'): string {
  const hex = mode === 'dark' && /^#([\da-f]{3}|[\da-f]{6})$/i.exec(color)?.[1]
  if (!hex) return color
  const rgb = Number.parseInt(hex.length === 3 ? hex.replace(/./g, '$&$&') : hex, 16)
  const [red, green, blue] = [(rgb >> 16) / 255, ((rgb >> 8) & 255) / 255, (rgb & 255) / 255]
  const luminance = 0.299 * red + 0.587 * green + 0.114 * blue
  const lightness = 0.16 + 0.76 * (1 - luminance)
  const bytes = [red, green, blue].map(channel =>
    Math.round(clamp(lightness + (channel - luminance) * 0.85, 0, 1) * 255),
  )
  return `#${bytes.map(byte => byte.toString(16).padStart(2, '0')).join('')}`
}

/** What a shape of a paper is painted with; nothing without a colour. */
export const colorIn = (mode: 'light' | 'dark', color: Color = 'none') =>
  typeof color === 'string' ? dc(color, mode) : color[mode]
