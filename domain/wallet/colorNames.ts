import { hexToRgb, hslOf } from './veluColor'

/** Up to which hue, in degrees, a colour is called so. */
const HUES: [upTo: number, name: string][] = [
  [15, '빨강'],
  [42, '주황'],
  [68, '노랑'],
  [95, '연두'],
  [160, '초록'],
  [195, '청록'],
  [255, '파랑'],
  [290, '보라'],
  [340, '분홍'],
  [360, '빨강'],
]
const GREYS: [upTo: number, name: string][] = [
  [0.08, '검정'],
  [0.35, '짙은 회색'],
  [0.65, '회색'],
  [0.93, '연한 회색'],
  [1, '하양'],
]
const COLOURLESS = 0.08

const nameIn = (names: typeof HUES, value: number) => names.find(([upTo]) => value <= upTo)?.[1] ?? ''

/** A colour as somebody would call it who can't show it. */
export function colorName(hex: string) {
  const { hue, saturation, lightness } = hslOf(hexToRgb(hex) ?? [0, 0, 0])
  if (saturation * (1 - Math.abs(2 * lightness - 1)) < COLOURLESS) return nameIn(GREYS, lightness)
  const shade = lightness > 0.75 ? '연한 ' : lightness < 0.3 ? '짙은 ' : ''
  return shade + nameIn(HUES, hue)
}
