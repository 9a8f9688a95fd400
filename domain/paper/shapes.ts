import { clamp } from '@/domain/math/clamp'
import { between, type Random } from '@/domain/math/seededRandom'
import { times } from '@/domain/math/times'

/** A colour of the light theme, from which `dc` makes that of the dark one; or both, where that would look wrong. */
export type Color = string | { light: string; dark: string }

/** Laid over the box of the shape that it fills. */
export type Gradient = {
  runs: 'down' | 'right' | 'outwards'
  stops: [offset: number, color: Color, opacity: number][]
}

/** One path of a paper's art. Its lines have round ends and corners. */
export type Shape = {
  d: string
  fill?: Color
  gradient?: Gradient
  fillOpacity?: number
  stroke?: Color
  strokeOpacity?: number
  strokeWidth?: number
  transform?: string
  /** Drawn on this shape, and cut off at its outline. */
  inside?: Shape[]
  /** Where a small shape lies, so that the other slices of a long sheet can do without it. */
  rows?: [top: number, bottom: number]
}

/** What a recipe draws on. The order in which it takes numbers from `random` decides the picture. */
export type Sheet = {
  width: number
  height: number
  /** How much of the sheet lies left of its text's column, if it bleeds. */
  bleed: number
  seed: string
  random: Random
}

export type Point = [x: number, y: number]

export const INK = '#1F1D1B'
export const WHITE = '#FFFFFF'

/** Light and shade don't change places in the dark theme as paper and ink do, or a fold would glow. */
export const shade = (light: string): Color => ({ light, dark: '#000000' })
export const SHINE: Color = { light: WHITE, dark: '#414243' }

/** Path data with its numbers rounded to tenths, which keeps it short. */
export const path = (commands: TemplateStringsArray, ...numbers: number[]) =>
  String.raw({ raw: commands }, ...numbers.map(number => Math.round(10 * number) / 10))

/** From one number up to another that is not reached. */
export const every = (step: number, from: number, below: number) =>
  times(Math.ceil((below - from) / step), i => from + i * step)

/** A count that grows with the sheet, but only so far. */
export const cap = (count: number, most: number) => clamp(Math.round(count), 0, most)

/** Off by at most that much, either way. */
export const jitter = (random: Random, most: number) => between(random(), -most, most)

export const line = (d: string, stroke: Color, strokeWidth: number, strokeOpacity = 1): Shape => ({
  d,
  stroke,
  strokeWidth,
  strokeOpacity,
})

/** What a shape throws on whatever it lies on. */
export const shadowOf = (d: string, dx: number, dy: number, fillOpacity: number): Shape => ({
  d,
  fill: shade('#2A2520'),
  fillOpacity,
  transform: `translate(${dx} ${dy})`,
})

/** Those that may show between two heights. */
export const shapesBetween = (shapes: Shape[], top: number, bottom: number): Shape[] =>
  shapes
    .filter(({ rows }) => !rows || (rows[0] < bottom && rows[1] > top))
    .map(shape => (shape.inside ? { ...shape, inside: shapesBetween(shape.inside, top, bottom) } : shape))

export const rectD = (x: number, y: number, width: number, height: number) =>
  path`M${x} ${y}H${x + width}V${y + height}H${x}Z`

export const circleD = (x: number, y: number, r: number) =>
  path`M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`

export const polygonD = (points: Point[]) => `M${points.map(([x, y]) => path`${x} ${y}`).join('L')}Z`

export const cornersOf = (left: number, top: number, right: number, bottom: number): Point[] => [
  [left, top],
  [right, top],
  [right, bottom],
  [left, bottom],
]

const sidesOf = (corners: Point[]) =>
  corners.map((from, i): [Point, Point] => [from, corners[(i + 1) % corners.length] ?? from])

/** Takes points around the origin to the same points around `centre`, turned clockwise. */
export function turnedAround([x, y]: Point, degrees: number) {
  const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)]
  return ([u, v]: Point): Point => [x + u * cos - v * sin, y + u * sin + v * cos]
}

/** The points about every `step` between two ends, each pushed to the right of the way by what `push` gives. */
function pointsAlong([x1, y1]: Point, [x2, y2]: Point, step: number, push: () => number): Point[] {
  const [dx, dy] = [x2 - x1, y2 - y1]
  const length = Math.hypot(dx, dy) || 1
  const parts = Math.max(2, Math.round(length / step))
  return times(parts - 1, i => {
    const [along, aside] = [(i + 1) / parts, push() / length]
    return [x1 + along * dx - aside * dy, y1 + along * dy + aside * dx]
  })
}

function wobbleTo(random: Random, from: Point, to: Point, amplitude: number) {
  const bends = pointsAlong(from, to, 45, () => jitter(random, amplitude))
  const curves = bends.map(([x, y], i) => {
    const [nextX, nextY] = bends[i + 1] ?? to
    return path`Q${x} ${y} ${(x + nextX) / 2} ${(y + nextY) / 2}`
  })
  return curves.join('') + path`L${to[0]} ${to[1]}`
}

/** A line drawn by hand. */
export const wobbleD = (random: Random, from: Point, to: Point, amplitude: number) =>
  path`M${from[0]} ${from[1]}` + wobbleTo(random, from, to, amplitude)

/** An outline drawn by hand, without lifting the pen. */
export const wobblyOutlineD = (random: Random, corners: Point[], amplitude: number) =>
  sidesOf(corners)
    .map(([from, to], side) => (side ? wobbleTo : wobbleD)(random, from, to, amplitude))
    .join('')

/** The sheet with its corners worn off and an edge that wanders, with nicks all along and here and there a tear. */
export function tornRectD({ random, width, height }: Sheet, depth: number) {
  let worn = depth / 2
  const notch = () => {
    worn = clamp(worn + jitter(random, 0.3 * depth), 0, 1.2 * depth)
    return worn + depth * (random() < 0.035 ? between(random(), 0.7, 1.6) : 0.25 * random())
  }
  const sides = sidesOf(cornersOf(4, 4, width - 4, height - 4))
  return polygonD(sides.flatMap(([from, to]) => pointsAlong(from, to, 6, () => notch() - 4)))
}

/** Short bent hairs, one for each `area` of the sheet. */
export const fibers = ({ random, width, height }: Sheet, area: number, most: number, [shortest, longest]: Point) =>
  times(cap((width * height) / area, most), () => {
    const [x, y, angle] = [random() * width, random() * height, random() * 2 * Math.PI]
    const length = between(random(), shortest, longest)
    const bend = jitter(random, 0.6)
    const [dx, dy] = [length * Math.cos(angle), length * Math.sin(angle)]
    return path`M${x} ${y}Q${x + dx / 2 - bend * dy} ${y + dy / 2 + bend * dx} ${x + dx} ${y + dy}`
  }).join('')

/** Dots, one for each `area` of the sheet: lines without length, of which only the round ends show. */
export const specks = ({ random, width, height }: Sheet, area: number, most: number) =>
  times(cap((width * height) / area, most), () => path`M${random() * width} ${random() * height}l0 0`).join('')
