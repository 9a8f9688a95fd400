import { roundTo } from '@/domain/math/roundTo'
import { fittedOutline, outlineBounds } from './outline'

/** A polygon around the middle, clockwise from `start` degrees; -90 is straight up. */
function around(corners: number, radiusOf: (corner: number) => number, start = -90) {
  const points = Array.from({ length: corners }, (_, corner) => {
    const angle = ((start + (360 * corner) / corners) * Math.PI) / 180
    const radius = radiusOf(corner)
    return `${roundTo(50 + radius * Math.cos(angle), 2)},${roundTo(50 + radius * Math.sin(angle), 2)}`
  })
  return `M${points.join('L')}Z`
}

const star = (tips: number, outer: number, inner: number) => around(2 * tips, corner => (corner % 2 ? inner : outer))

const SMOOTH_CORNERS = 240

/** Six round petals, grown together. */
const flower = around(SMOOTH_CORNERS, corner => {
  const petal = (corner * 6) / SMOOTH_CORNERS
  const fromTip = ((petal - Math.round(petal)) * Math.PI) / 3
  return 31 * Math.cos(fromTip) + Math.sqrt(17 ** 2 - (31 * Math.sin(fromTip)) ** 2)
})

/** A disc with twelve shallow waves. */
const cookie = around(SMOOTH_CORNERS, corner => 45 + 3 * Math.cos((2 * Math.PI * 12 * corner) / SMOOTH_CORNERS))

/** Four leaves on the diagonals, each with a notch at its tip. */
const clover = around(SMOOTH_CORNERS, corner => {
  const fromTip = Math.abs((((corner * 8) / SMOOTH_CORNERS) % 2) - 1)
  return 20 + 30 * Math.sqrt(Math.sin(Math.PI * 0.85 * (1 - fromTip)))
})

// biome-ignore format: a table
const MASKS = [
  ['circle', '원', 'M3,50a47,47 0 1,0 94,0a47,47 0 1,0 -94,0Z'],
  ['triangle', '삼각형', 'M50,7L95,85L5,85Z'],
  ['star', '별', star(5, 49, 20)],
  ['rounded', '라운드', 'M26,3H74Q97,3 97,26V74Q97,97 74,97H26Q3,97 3,74V26Q3,3 26,3Z'],
  ['pentagon', '오각형', around(5, () => 48)],
  ['heart', '하트', 'M50,20C54,11 61,6 70,6C84,6 96,16 96,34C96,56 78,71 58,86Q50,93 42,86C22,71 4,56 4,34C4,16 16,6 30,6C39,6 46,11 50,20Z'],
  ['hexagon', '육각형', around(6, () => 48, 0)],
  ['diamond', '마름모', 'M50,3L92,50L50,97L8,50Z'],
  ['flower', '꽃', flower],
  ['cookie', '쿠키', cookie],
  ['bubble', '말풍선', 'M18,6H82Q95,6 95,19V61Q95,74 82,74H60L40,94L43,74H18Q5,74 5,61V19Q5,6 18,6Z'],
  ['drop', '물방울', 'M50,4C46,16 16,44 16,64A34,34 0 0,0 84,64C84,44 54,16 50,4Z'],
  ['moon', '달', 'M64,5A47,47 0 1,0 95,66A38,38 0 0,1 64,5Z'],
  ['burst', '반짝', star(8, 49, 33)],
  ['ticket', '티켓', 'M6,18H94V40A10,10 0 0,0 94,60V82H6V60A10,10 0 0,0 6,40Z'],
  ['octagon', '팔각형', around(8, () => 48, -22.5)],
  ['clover', '클로버', clover],
] as const

/** `d` is an SVG path that fills the box from 0 to 100. */
export type StickerShape = { id: string; label: string; d: string }

/** Cuts nothing off. */
export const HW_SQUARE: StickerShape = { id: 'square', label: '정사각형', d: 'M0,0H100V100H0Z' }

/** What a photo sticker can be cut to, in the order in which it is offered. */
export const HW_SHAPES = [HW_SQUARE, ...MASKS.map(([id, label, d]) => ({ id, label, d: fittedOutline(d) }))]

export const HW_SHAPE_IDS: ReadonlySet<string> = new Set(MASKS.map(([id]) => id))

export const hwShapePath = (id: string | undefined) => HW_SHAPES.find(shape => shape.id === id)?.d ?? null

export function hwShapeBounds(id: string) {
  const outline = hwShapePath(id)
  return outline ? outlineBounds(outline) : null
}
