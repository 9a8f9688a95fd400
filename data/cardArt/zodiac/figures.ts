// The sheep, piece by piece, and the props that several of its pictures share.

import {
  circle,
  ellipse,
  group,
  type Look,
  type Part,
  type Point,
  path,
  pen,
  place,
  pt,
  sparkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

export const WOOL = '#FFFCF5'
export const CLOUD = '#E6DFD2'
export const WHITE = '#fff'
export const FACE = '#46403E'
export const GREY = '#4B4544'
export const DARK = '#2B2727'
export const RED = '#D9453A'
export const DARK_RED = '#A8302A'
export const GOLD = '#EBB23C'
const BLACK = '#0B0909'

const written = (point: Point) => point.map(n => Math.round(n * 10) / 10).join(' ')

/** A scalloped ellipse. Its curls are a little uneven, and differently so for each size. */
export function wool(cx: number, cy: number, rx: number, ry: number, curls = 22, fill = WOOL) {
  const corner = (i: number): Point => {
    const k = i % curls
    const [x, y] = pt(0, 0, 1 + 0.025 * Math.sin(2.4 * k + ry), (360 * (k + 0.14 * Math.sin(1.7 * k + rx))) / curls)
    return [cx + rx * x, cy + ry * y]
  }
  const arcs = times(curls, i => {
    const [from, to] = [corner(i), corner(i + 1)]
    const r = 0.58 * Math.hypot(to[0] - from[0], to[1] - from[1])
    return `A${written([r, r])} 0 0 1 ${written(to)}`
  })
  return path(`M${written(corner(0))}${arcs.join('')}Z`, fill)
}

const nose = path('M-3.4 14.4Q0 12.6 3.4 14.4Q2.6 18.6 0 19.8Q-2.6 18.6 -3.4 14.4Z', BLACK)

const ear = (side: number, lift: number) =>
  path(
    `M${31 * side} -3C${37 * side} ${lift - 3} ${47 * side} ${lift - 4} ${52 * side} ${lift + 1}C${53 * side} ${lift + 7} ${45 * side} 5 ${32 * side} 5Z`,
    FACE,
  )

function openEye(side: number, [dx, dy]: Point) {
  // The pupils sit towards the nose, unless both look to one side.
  const x = dx ? 17.5 * side + 1.3 * dx : 15.2 * side
  return [circle(18 * side, 3, 9.2, WHITE), circle(x, 3.7 + dy, 4.4, BLACK), circle(x - 1.4, 2.2 + dy, 1.5, WHITE)]
}

type Expression = {
  /** Lifts the right ear and lowers the left, by up to 1.5. */
  earTilt?: number
  /** How far the pupils move, or eyes shut with pleasure. */
  eyes?: Point | 'shut'
  /** The radii of its first and last curl; none under a hat. */
  forelock?: readonly [number, number] | 'none'
}

/** From the front, 104 wide with its ears. Its origin lies between the eyes. */
export const head = (at: Look, { earTilt = 0, eyes = [0, 0], forelock = [8.4, 9] }: Expression = {}) =>
  group(
    at,
    ear(-1, earTilt - 6),
    ear(1, -earTilt - 6),
    path(
      'M35.5 3C35.5 20 18 31.5 0 31.500C-18 31.5 -35.5 20 -35.5 3C-35.5 -14 -19 -26 0 -26C19 -26 35.5 -14 35.5 3Z',
      FACE,
    ),
    eyes === 'shut'
      ? path('M-25 6Q-18 -4 -11 6M11 6Q18 -4 25 6', pen(WOOL, 3.4))
      : [openEye(-1, eyes), openEye(1, eyes)],
    path('M-7 18.8Q-3.5 25.6 0 19.8Q3.5 25.6 7 18.8', pen(BLACK, 1.6)),
    nose,
    forelock === 'none'
      ? []
      : times(5, i =>
          circle(...pt(0, 0, 27.5, 22.3 * i - 45), forelock[0] + ((forelock[1] - forelock[0]) * i) / 4, WOOL),
        ),
  )

/** Turned to the left, asleep. */
export const sleepingHead = (at: Look) =>
  group(
    at,
    path('M14 -15C20 -22 30 -22 34 -17C33 -10 23 -7 15 -8Z', FACE),
    path('M20.3 2C20 16 10 28 -4 28C-17 28 -25 16 -25 2C-25 -12 -15 -22.4 -2 -22.4C11 -22.4 20.3 -12 20.3 2Z', FACE),
    path('M-20 -12C-26 -18 -35 -17 -39 -12C-38 -6 -29 -4 -22 -6Z', FACE),
    path('M-20 2Q-14 8 -8 2M3 1Q9 7 15 1', pen(WOOL, 2.8)),
    path('M-11.6 20.8Q-8.8 27.6 -6 21.8Q-3.2 27.6 -0.4 20.8', pen(BLACK, 1.5)),
    group(place(-6, 2), nose),
    group(WOOL, circle(-16.4, -20.6, 8.1), circle(-7.8, -24.8, 8.4), circle(1.8, -25, 8.6), circle(10.4, -21.2, 8.7)),
  )

type Leg = readonly [x: number, foot: number]

/** A thin band with a slight S in it, which swings first to the right (1) or to the left (-1). */
function leg([x, foot]: Leg, top: number, swing: number, fill: string) {
  const at = (side: number, share: number, sway = 0) =>
    written([x + 2.3 * side + sway * swing, top + share * (foot - top) - (share === 1 ? 0.85 * side * swing : 0)])
  const down = `M${at(-1, 0)}C${at(-1, 0.35, 2.2)} ${at(-1, 0.7, -1.8)} ${at(-1, 1)}`
  return path(`${down}L${at(1, 1)}C${at(1, 0.7, -1.8)} ${at(1, 0.35, 2.2)} ${at(1, 0)}Z`, fill)
}

/** From left to right. The outer pair is the hind one. */
export const legs = (top: number, hindLeft: Leg, foreLeft: Leg, foreRight: Leg, hindRight: Leg) => [
  leg(hindLeft, top, 1, GREY),
  leg(hindRight, top, -1, GREY),
  leg(foreLeft, top + 4, -1, DARK),
  leg(foreRight, top + 4, 1, DARK),
]

export const shadow = (cx: number, cy: number, rx: number) => ellipse(cx, cy, rx, 0.12 * rx, '#000', { opacity: 0.09 })

/** Legs that do something: reach, hold, kick. */
export const limbs = (d: string) => path(d, pen(DARK, 6))

/** A whole sheep from the front. Its origin is the middle of its wool, and its feet stand 76 lower. */
export const standing = (at: Look, expression?: Expression) =>
  group(
    at,
    legs(30, [-27, 73], [-10, 77], [11, 74], [27, 75]),
    wool(0, 0, 59, 46),
    head(place(0, -14, 0, 1.15), expression),
  )

/** On its hind legs. The picture adds the foreleg that holds something. */
export const upright = (at: Look, expression?: Expression) =>
  group(
    at,
    path('M-17 40L-19 73H-27M17 40L19 73H27', pen(DARK, 7)),
    wool(0, 0, 54, 52),
    head(place(0, -20, 0, 1.1), expression),
    path('M-40 14Q-36 28 -22 30', pen(DARK, 7)), // the idle one
  )

/** With its body to the left of its head. */
export const walking = (at: Look, expression?: Expression) =>
  group(
    at,
    legs(24, [-38, 66], [-22, 69], [20, 69], [35, 66]),
    circle(-62, -12, 10, WOOL),
    wool(0, 0, 58, 40),
    head(place(40, -18, 6, 0.95), expression),
  )

/** A head in a round of wool, 130 wide. */
export const portrait = (at: Look, expression?: Expression) =>
  group(at, wool(0, 0, 60, 53, 20), head(place(0, 0, 0, 1.2), expression))

/** Two hooves over an edge. */
export const hooves = (cx: number, y: number, apart: number) =>
  [cx - apart, cx + apart].map(x => ellipse(x, y, 8, 6.5, DARK))

export const glint = (x: number, y: number, r: number) => sparkle(x, y, r, GOLD)

/** 羊 in six strokes, in a box from (4, 3) to (56, 78). */
export const sheepGlyph = (at: Look, color: string, width: number) =>
  group(at, path('M11 3L24 17M49 3L36 17M16 30H44M10 46H50M4 62H56M30 30V78', pen(color, width)))

export const cloud = (at: Look, fill = CLOUD) =>
  group([at, fill], circle(-22, 4, 13), circle(-4, -6, 17), circle(16, 0, 15), circle(30, 8, 11), circle(0, 10, 14))

export const bow = (at: Look, fill = RED) =>
  group(
    at,
    path('M0 0C-10 -14 -30 -16 -30 -3C-30 10 -12 9 0 0C10 -14 30 -16 30 -3C30 10 12 9 0 0Z', fill),
    path('M-6 -1Q-14 -5 -21 -3M6 -1Q14 -5 21 -3', pen(DARK_RED, 2)),
    ellipse(0, 0, 7, 6.5, DARK_RED),
  )

/** Five round petals about a heart of another colour. */
export const blossom = (x: number, y: number, r: number, petal: string, middle: string): Part => [
  times(5, k => circle(...pt(x, y, 0.58 * r, 72 * k), 0.46 * r, petal)),
  circle(x, y, 0.32 * r, middle),
]
