import { type Point, pointsOf } from './flatPoints'
import type { Signature } from './signature'

// Signatures as SVG paths.

/** The pen width that is drawn as thick as an even stroke. */
const EVEN_PEN = 2.4

export const tenths = (value: number) => Math.round(value * 10) / 10

const DECIMALS = ['', '.1', '.2', '.3', '.4', '.5', '.6', '.7', '.8', '.9']

/** A letter in a hand has some 200,000 numbers, and whole ones turn into text far faster than fractions. */
function tenthsText(value: number) {
  const count = Math.round(value * 10)
  return count < 0 ? `${count / 10}` : `${Math.floor(count / 10)}${DECIMALS[count % 10]}`
}

const exactly = ({ x, y }: Point) => `${x} ${y}`
const rounded = ({ x, y }: Point) => `${tenthsText(x)} ${tenthsText(y)}`

/** From the first point, which the path has reached already, in curves past the inner ones to the last. */
const smoothThrough = (points: Point[], write: (point: Point) => string) =>
  points
    .slice(1)
    .map((point, i) => {
      const next = points[i + 2]
      if (!next) return `L${write(point)}`
      return `Q${write(point)} ${write({ x: (point.x + next.x) / 2, y: (point.y + next.y) / 2 })}`
    })
    .join('')

function middleLine(points: Point[], write: (point: Point) => string) {
  const [first] = points
  return first ? `M${write(first)}${smoothThrough(points, write) || 'l0.01 0.01'}` : ''
}

/** The middle line of a stroke. With round caps a single point shows as a dot. */
export const strokePath = (flat: readonly number[]) => middleLine(pointsOf(flat), exactly)

/** The same to a tenth, for points that were worked out and have endless decimals. */
export const roundedStrokePath = (points: Point[]) => middleLine(points, rounded)

/** The outline of a stroke whose width changes from point to point, with round ends; to be filled. */
export function strokeOutline(flat: readonly number[], widths: readonly number[], scale = 1): string {
  const points = pointsOf(flat)
  const halfWidth = (i: number) => ((widths[i] ?? widths.at(-1) ?? 2) * scale) / 2
  const side = (sign: 1 | -1) =>
    points.map((point, i) => {
      const [from, to] = [points[i - 1] ?? point, points[i + 1] ?? point]
      const [dx, dy] = [to.x - from.x, to.y - from.y]
      const reach = (sign * halfWidth(i)) / (Math.hypot(dx, dy) || 1)
      return { x: point.x - dy * reach, y: point.y + dx * reach }
    })
  const [out, back] = [side(1), side(-1).reverse()]
  const [[start], [turn]] = [out, back]
  if (!start || !turn) return ''

  const radii = (i: number) => rounded({ x: halfWidth(i), y: halfWidth(i) })
  if (points.length === 1) {
    const halfCircle = (sign: 1 | -1) => `a${radii(0)} 0 1 0 ${tenths(sign * 2 * halfWidth(0))} 0`
    return `M${rounded({ x: start.x - halfWidth(0), y: start.y })}${halfCircle(1)}${halfCircle(-1)}Z`
  }
  const cap = (i: number, to: Point) => `A${radii(i)} 0 0 0 ${rounded(to)}`
  return `M${rounded(start)}${smoothThrough(out, rounded)}${cap(points.length - 1, turn)}${smoothThrough(back, rounded)}${cap(0, start)}Z`
}

/** Fits a signature into a box, so that its strokes show equally thick however small it gets. */
export function fitSignature(
  { w, h, strokes, widths }: Signature,
  box: { height: number; maxWidth: number },
  strokePx: number,
) {
  const scale = Math.min(box.height / h, box.maxWidth / w)
  const evenWidth = strokePx / scale
  const penScale = evenWidth / EVEN_PEN
  let rightEdge = 0
  const paths = strokes.map((stroke, i) => {
    const pen = widths?.[i]?.length === stroke.length / 2 ? widths[i] : undefined
    for (const [at, { x }] of pointsOf(stroke).entries()) {
      rightEdge = Math.max(rightEdge, x + ((pen?.[at] ?? EVEN_PEN) * penScale) / 2)
    }
    return { isOutline: !!pen, d: pen ? strokeOutline(stroke, pen, penScale) : strokePath(stroke) }
  })
  return { width: w * scale, height: h * scale, evenWidth, paths, blankRight: Math.max(0, w - rightEdge) * scale }
}
