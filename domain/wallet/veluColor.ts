import { clamp } from '@/domain/math/clamp'
import { smoothstep } from '@/domain/math/easing'

// Every user's liquid has a colour of its own, picked on one of two wheels: a bright one and a dark one.

/** The colour of a user who has never chosen one. */
export const DEFAULT_VELU_COLOR = '#39FF14'

export type Rgb = readonly [red: number, green: number, blue: number]
/** A point of a wheel: the centre is 0, 0, the rim has radius 1, and y grows downward. */
export type WheelPoint = { x: number; y: number }
export type WheelKind = 'color' | 'dark'

export const isHex6 = (value: unknown): value is string => typeof value === 'string' && /^#[\da-f]{6}$/i.test(value)

/** Channels from 0 to 255; the leading # may be missing. */
export function hexToRgb(hex: string): Rgb | null {
  const digits = /^#?([\da-f]{6})$/i.exec(hex)?.[1]
  if (!digits) return null
  const value = Number.parseInt(digits, 16)
  return [value >> 16, (value >> 8) & 255, value & 255]
}

export const toHex = (channels: Rgb) =>
  `#${channels
    .map(channel =>
      Math.round(clamp(channel, 0, 255))
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`.toUpperCase()

/** Hue in degrees; saturation and value from 0 to 1. */
function hsvToRgb(hue: number, saturation: number, value: number): Rgb {
  const channel = (offset: number) => {
    const sector = (offset + hue / 60) % 6
    return 255 * value * (1 - saturation * clamp(Math.min(sector, 4 - sector), 0, 1))
  }
  return [channel(5), channel(3), channel(1)]
}

/** Hue in degrees; saturation and lightness from 0 to 1. */
export function hslToHex(hue: number, saturation: number, lightness: number) {
  const reach = saturation * Math.min(lightness, 1 - lightness)
  const channel = (offset: number) => {
    const sector = (offset + hue / 30) % 12
    return 255 * (lightness - reach * clamp(Math.min(sector - 3, 9 - sector), -1, 1))
  }
  return toHex([channel(0), channel(8), channel(4)])
}

/** Of a colour that is no grey. */
const hueOf = ([red, green, blue]: Rgb) => {
  const max = Math.max(red, green, blue)
  const spread = max - Math.min(red, green, blue)
  if (max === red) return (((green - blue) / spread) * 60 + 360) % 360
  return max === green ? ((blue - red) / spread + 2) * 60 : ((red - green) / spread + 4) * 60
}

export function hslOf(rgb: Rgb) {
  const [max, min] = [Math.max(...rgb) / 255, Math.min(...rgb) / 255]
  const lightness = (max + min) / 2
  if (max === min) return { hue: 0, saturation: 0, lightness }
  return { hue: hueOf(rgb), saturation: (max - min) / (1 - Math.abs(2 * lightness - 1)), lightness }
}

/** Red lies at the top, and the hue grows clockwise. */
const hueAt = (x: number, y: number) => ((Math.atan2(x, -y) * 180) / Math.PI + 360) % 360
const radiusAt = (x: number, y: number) => Math.min(1, Math.hypot(x, y))
const pointAt = (hue: number, radius: number): WheelPoint => {
  const angle = (hue * Math.PI) / 180
  return { x: radius * Math.sin(angle), y: -radius * Math.cos(angle) }
}

/** The colour of the bright wheel at a point: white in the middle, full colours on the rim. */
export const colorAt = (x: number, y: number) => toHex(hsvToRgb(hueAt(x, y), radiusAt(x, y), 1))

const GRAY_FROM = 20
const GRAY_TO = 70
/** 0 in the band of pure greys at the upper right, growing to 1 with the distance from it. */
const darkAngleGate = (hue: number) => {
  if (hue >= GRAY_FROM && hue <= GRAY_TO) return 0
  return smoothstep(0, 70, Math.min((hue - GRAY_TO + 360) % 360, (GRAY_FROM - hue + 360) % 360))
}
const darkSat = (radius: number) =>
  (0.1 * smoothstep(0.08, 0.2, radius) + 0.26 * smoothstep(0.4, 0.62, radius)) * (1 - smoothstep(0.88, 1, radius))

/** The colour of the dark wheel at a point: from white in the middle to black on the rim, with faint tints. */
export function darkAt(x: number, y: number) {
  const radius = radiusAt(x, y)
  const hue = hueAt(x, y)
  return toHex(hsvToRgb(hue, darkSat(radius) * darkAngleGate(hue), 1 - radius))
}

const isGrayHex = (hex: string) => {
  const rgb = hexToRgb(hex)
  return rgb !== null && rgb[0] === rgb[1] && rgb[1] === rgb[2]
}

/** Where a colour lies on the bright wheel. */
export function pointOf(hex: string): WheelPoint {
  const rgb = hexToRgb(hex)
  if (!rgb) return { x: 0, y: 0 }
  if (isGrayHex(hex)) return { x: 0, y: rgb[0] / 255 - 1 }
  const max = Math.max(...rgb)
  return pointAt(hueOf(rgb), (max - Math.min(...rgb)) / max)
}

/** Five bright colours that lead from a colour round the wheel, in even steps. White and grey start from red. */
export function huesAround(hex: string) {
  const { x, y } = pointOf(hex)
  const hue = radiusAt(x, y) < 0.05 ? 0 : hueAt(x, y)
  return [60, 120, 180, 240, 300].map(step => pointAt(hue + step, 0.95)).map(point => colorAt(point.x, point.y))
}

/** Where a colour lies on the dark wheel. */
export function darkPointOf(hex: string): WheelPoint {
  const rgb = hexToRgb(hex)
  if (!rgb) return { x: 0, y: -0.92 }
  return pointAt(isGrayHex(hex) ? (GRAY_FROM + GRAY_TO) / 2 : hueOf(rgb), 1 - Math.max(...rgb) / 255)
}

/** Rounding may move each channel a little. */
const sameColor = (a: string, b: string) => {
  const [one, other] = [hexToRgb(a), hexToRgb(b)]
  return one !== null && other !== null && one.every((channel, i) => Math.abs(channel - (other[i] ?? 0)) <= 3)
}

/** The wheel that holds a colour. */
export function wheelOf(hex: string): WheelKind {
  const { x, y } = pointOf(hex)
  return sameColor(colorAt(x, y), hex) ? 'color' : 'dark'
}

/** How bright a colour looks, from 0 to 255. */
const lumaOf = ([red, green, blue]: Rgb) => 0.299 * red + 0.587 * green + 0.114 * blue

/** From 0 to 1; a colour that is none counts as bright. */
export const veluBrightness = (hex?: string | null) => {
  const rgb = hexToRgb(hex ?? '')
  return rgb ? lumaOf(rgb) / 255 : 1
}

export const isDarkHex = (hex: string) => veluBrightness(hex) * 255 < 140

/** The colour of texts and icons on the liquid. */
export const veluOnColor = (hex: string) => (isDarkHex(hex) ? '#FFFFFF' : '#1A1D21')

export const lighten = (rgb: Rgb, share: number): Rgb => {
  const mix = (channel: number) => channel + (255 - channel) * share
  return [mix(rgb[0]), mix(rgb[1]), mix(rgb[2])]
}

/** The wave behind the surface: lighter than the liquid, or darker where the liquid is nearly white. */
export function backVeluColor(hex: string) {
  const rgb = hexToRgb(hex)
  if (!rgb) return hex
  return toHex(lumaOf(rgb) > 225 ? [rgb[0] * 0.88, rgb[1] * 0.88, rgb[2] * 0.88] : lighten(rgb, 0.24))
}

/** The share of white in the highlight on the glass. */
export const highlightWhiteMix = (hex: string) => {
  const rgb = hexToRgb(hex)
  return rgb ? clamp(0.1 + (lumaOf(rgb) / 195) * 0.3, 0.1, 0.5) : 0.4
}

export function veluHighlightColor(hex: string, mix = highlightWhiteMix(hex)) {
  const rgb = hexToRgb(hex)
  return rgb ? toHex(lighten(rgb, mix)) : hex
}
