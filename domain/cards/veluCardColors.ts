import { clamp } from '@/domain/math/clamp'
import { fnv1a } from '@/domain/math/seededRandom'
import {
  DEFAULT_VELU_COLOR,
  hexToRgb,
  hslOf,
  hslToHex,
  isDarkHex,
  isHex6,
  lighten,
  toHex,
  veluBrightness,
} from '@/domain/wallet/veluColor'

const VELU_CARD_DEFAULT_BG = '#2B3A4A'
const VELU_CARD_L_MIN = 0.16
const VELU_CARD_L_MAX = 0.46
const VELU_CARD_LUMA_MAX = 0.5
const LIGHTNESS_OFFSETS = [-0.075, -0.04, 0.04, 0.075]

/** A deep shade of someone's liquid, dark enough for cream texts. The seed sets two users of one colour apart. */
export function veluCardBg(color: string, seed = '') {
  const rgb = isHex6(color) ? hexToRgb(color) : null
  if (!rgb) return VELU_CARD_DEFAULT_BG
  const own = hslOf(rgb)
  const hash = fnv1a(`${seed}|${color.toUpperCase()}`)
  const hue = (own.hue + ((Math.floor(hash / 256) % 5) - 2) * 5 + 360) % 360
  const shade = (lightness: number) => hslToHex(hue, clamp(own.saturation, 0.18, 0.7), lightness)
  const offset = LIGHTNESS_OFFSETS[hash % 4] ?? 0
  let lightness = clamp(clamp(own.lightness, 0.24, 0.38) + offset, VELU_CARD_L_MIN, VELU_CARD_L_MAX)
  while (veluBrightness(shade(lightness)) > VELU_CARD_LUMA_MAX && lightness > 0.1) lightness -= 0.02
  return shade(lightness)
}

/** The sender's liquid as it shows on the dark card. */
export function liveAccent(color = DEFAULT_VELU_COLOR) {
  const rgb = hexToRgb(color)
  return rgb && isDarkHex(color) ? toHex(lighten(rgb, 0.6)) : color
}
