// What drawings are written with. A shape takes its geometry and then any number of looks:
//   circle(100, 80, 30, RED)    path('M60 120Q100 150 140 120', pen(INK, 4), { opacity: 0.5 })
// Angles are in degrees, clockwise from straight up.
import { times } from '@/domain/math/times'
import {
  type ArtNode,
  CANVAS,
  type Circle,
  type Ellipse,
  type Group,
  type Line,
  type Path,
  type Poly,
  type Rect,
  type Style,
} from './drawing'

/** A bare colour is a fill. */
export type Look = string | Style
/** A list stands among the other parts as if its shapes were written one by one. */
export type Part = ArtNode | readonly Part[]
export type Point = readonly [x: number, y: number]

const CENTRE = CANVAS / 2

/** Later looks win, but transforms add up as in SVG: the last is applied first. */
function styleOf(looks: Look[]) {
  const style: Style = {}
  for (const look of looks) {
    const before = style.transform
    const next = typeof look === 'string' ? { fill: look } : look
    Object.assign(style, next)
    if (before && next.transform) style.transform = `${before} ${next.transform}`
  }
  return style
}

const nodesOf = (part: Part): ArtNode[] => ('kind' in part ? [part] : part.flatMap(nodesOf))

// Looks

/** A line with round ends and corners, and no fill. */
export const pen = (stroke: string, strokeWidth: number): Style => ({
  ...flatPen(stroke, strokeWidth),
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
})

/** A line with flat ends, and no fill. */
export const flatPen = (stroke: string, strokeWidth: number): Style => ({ fill: 'none', stroke, strokeWidth })

/** About a point, or else the middle of the canvas. */
export const rotate = (degrees: number, cx = CENTRE, cy = CENTRE): Style => ({
  transform: `rotate(${degrees} ${cx} ${cy})`,
})

/** Puts a figure that is drawn around its own origin at a point of the canvas. */
export const place = (x: number, y: number, degrees = 0, scale = 1): Style => ({
  transform: `translate(${x} ${y}) rotate(${degrees}) scale(${scale})`,
})

// Shapes

export const circle = (cx: number, cy: number, r: number, ...looks: Look[]): Circle => ({
  kind: 'circle',
  attrs: { cx, cy, r, ...styleOf(looks) },
})

export const ellipse = (cx: number, cy: number, rx: number, ry: number, ...looks: Look[]): Ellipse => ({
  kind: 'ellipse',
  attrs: { cx, cy, rx, ry, ...styleOf(looks) },
})

/** From its top left corner; `rx` rounds the corners. */
export const rect = (x: number, y: number, width: number, height: number, rx: number, ...looks: Look[]): Rect => ({
  kind: 'rect',
  attrs: { x, y, width, height, rx, ...styleOf(looks) },
})

export const path = (d: string, ...looks: Look[]): Path => ({ kind: 'path', attrs: { d, ...styleOf(looks) } })

export const line = (x1: number, y1: number, x2: number, y2: number, ...looks: Look[]): Line => ({
  kind: 'line',
  attrs: { x1, y1, x2, y2, ...styleOf(looks) },
})

const pointList = (points: readonly Point[]) => points.map(([x, y]) => `${x.toFixed(1)},${y.toFixed(1)}`)

const poly =
  (kind: Poly['kind']) =>
  (points: string | readonly Point[], ...looks: Look[]): Poly => ({
    kind,
    attrs: { points: typeof points === 'string' ? points : pointList(points).join(' '), ...styleOf(looks) },
  })

/** Through computed points, or written ones: '100,20 140,90 60,90'. */
export const polygon = poly('polygon')
export const polyline = poly('polyline')

// Putting parts together

/** Parts that share a paint, an opacity or a transform. */
export const group = (look: Look | Look[], ...parts: Part[]): Group => ({
  kind: 'g',
  attrs: styleOf([look].flat()),
  children: nodesOf(parts),
})

/** A whole picture, back to front. One that is tilted as a whole is a `group` instead. */
export const drawing = (...parts: Part[]) => group({}, parts)

/** An ellipse or a rect, turned about its own centre. */
export function tilted(degrees: number, { kind, attrs }: Ellipse | Rect): ArtNode {
  if (kind === 'ellipse') return { kind, attrs: { ...attrs, ...rotate(degrees, attrs.cx, attrs.cy) } }
  return { kind, attrs: { ...attrs, ...rotate(degrees, attrs.x + attrs.width / 2, attrs.y + attrs.height / 2) } }
}

/** The parts, and their mirror image on the other half of the canvas. */
export const mirrored = (...parts: Part[]) => [
  ...nodesOf(parts),
  group({ transform: `translate(${CANVAS} 0) scale(-1 1)` }, parts),
]

/** Copies of a part in even steps about a centre, the first where it is written. */
export const around = (cx: number, cy: number, count: number, part: Part | ((index: number) => Part)) =>
  times(count, i => group(rotate((360 * i) / count, cx, cy), typeof part === 'function' ? part(i) : part))

/** The point at a distance from a centre. Spread it into a shape: `circle(...pt(100, 100, 60, 45), 8, RED)`. */
export function pt(cx: number, cy: number, distance: number, degrees: number): Point {
  const angle = (degrees * Math.PI) / 180
  return [cx + distance * Math.sin(angle), cy - distance * Math.cos(angle)]
}

// Figures that many drawings share

/** A heart about 1.85 wide and 1.8 tall, around its origin. */
export const UNIT_HEART = 'M0 .9C-1.3 -.1 -1 -1 -.5 -.9C-.2 -.85 0 -.6 0 -.4C0 -.6 .2 -.85 .5 -.9C1 -1 1.3 -.1 0 .9Z'

/** About 1.85 times its scale wide. Turn it with `rot`. */
export const heart = (
  cx: number,
  cy: number,
  scale: number,
  fill: string,
  { rot = 0, ...style }: Style & { rot?: number } = {},
) => path(UNIT_HEART, fill, place(cx, cy, rot, scale), style)

/** The outline of a star with `n` points, the first straight up; `inner` is the share of `r` at which its notches lie. */
export function starD(cx: number, cy: number, r: number, n = 5, inner = 0.45) {
  const corners = times(2 * n, k => pt(cx, cy, k % 2 ? r * inner : r, (180 * k) / n))
  return `M${pointList(corners).join(' L')} Z`
}

export const star = (
  cx: number,
  cy: number,
  r: number,
  fill: string,
  { n, inner, ...style }: Style & { n?: number; inner?: number } = {},
) => path(starD(cx, cy, r, n, inner), fill, style)

/** A star of four points with straight sides. */
export const twinkle = (cx: number, cy: number, r: number, fill: string, inner = 0.4) =>
  star(cx, cy, r, fill, { n: 4, inner })

/** Four points with hollow sides; the smaller the waist, the thinner they are. */
export function sparkle(x: number, y: number, r: number, fill: string, waist = 0.18) {
  const c = waist * r
  const right = `Q${x + c} ${y - c} ${x + r} ${y}Q${x + c} ${y + c} ${x} ${y + r}`
  const left = `Q${x - c} ${y + c} ${x - r} ${y}Q${x - c} ${y - c} ${x} ${y - r}`
  return path(`M${x} ${y - r}${right}${left}Z`, fill)
}

/** A disc with a hole through which the card shows. */
export function ring(cx: number, cy: number, outer: number, inner: number, ...looks: Look[]) {
  const round = (r: number) => `M${cx - r} ${cy} a${r} ${r} 0 1 0 ${2 * r} 0 a${r} ${r} 0 1 0 ${-2 * r} 0 Z`
  return path(`${round(outer)} ${round(inner)}`, { fillRule: 'evenodd' }, ...looks)
}

/** The slice of a disc between two heights. */
export function ballBand(cx: number, cy: number, r: number, top: number, bottom: number, fill: string) {
  const halfWidthAt = (y: number) => Math.sqrt(Math.max(0, r ** 2 - (y - cy) ** 2))
  const [a, b] = [halfWidthAt(top), halfWidthAt(bottom)]
  const arc = `A${r} ${r} 0 0 1`
  return path(`M${cx - a} ${top}H${cx + a}${arc} ${cx + b} ${bottom}H${cx - b}${arc} ${cx - a} ${top}Z`, fill)
}

const keepingColors = (...parts: Part[]): Group => ({ ...drawing(parts), keepsColors: true })

/** Six round petals, never recoloured. */
export const flower = (cx: number, cy: number, r: number, petal: string, mid: string) =>
  keepingColors(
    times(6, k => circle(...pt(cx, cy, 0.62 * r, 60 * k), 0.46 * r, petal)),
    circle(cx, cy, 0.36 * r, mid),
  )

/** A plum blossom, never recoloured. */
export const plum = (cx: number, cy: number, r: number) =>
  keepingColors(
    times(5, k => circle(...pt(cx, cy, 0.58 * r, 72 * k), 0.5 * r, '#F27D9B')),
    circle(cx, cy, 0.3 * r, '#F2B632'),
  )
