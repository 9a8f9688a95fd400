import { roundTo } from '@/domain/math/roundTo'
import { type Point, pointsOf } from '@/formats/flatPoints'

// Handwritten strokes as SVG paths.

const THINNEST_HALF = 0.15
const CAP_ANGLES = [1, 2, 3, 4, 5].map(step => (step * Math.PI) / 6)

/** The middle line of a stroke, in curves through the midpoints. With round caps a single point shows as a dot. */
export function handwrittenStrokePath(flat: readonly number[]): string {
  const [first, ...points] = pointsOf(flat)
  if (!first) return ''
  const way = points.map(({ x, y }, i) => {
    const next = points[i + 1]
    return next ? `Q${x} ${y} ${Math.round((x + next.x) / 2)} ${Math.round((y + next.y) / 2)}` : `L${x} ${y}`
  })
  return `M${first.x} ${first.y}${way.join('') || 'l0.01 0'}`
}

const written = ({ x, y }: Point) => `${roundTo(x, 1)} ${roundTo(y, 1)}`

/** The outline of a stroke with a width for each point, in tenths; to be filled. Null when they don't match. */
export function handwrittenRibbonPath(flat: readonly number[], widths: readonly number[] | undefined): string | null {
  const points = pointsOf(flat)
  if (widths?.length !== points.length) return null
  const ribs = points.map((point, i) => {
    const [from, to] = [points[i - 1] ?? point, points[i + 1] ?? point]
    const length = Math.hypot(to.x - from.x, to.y - from.y) || 1
    const half = Math.max(THINNEST_HALF, (widths[i] ?? 0) / 20)
    return { ...point, half, normal: { x: (from.y - to.y) / length, y: (to.x - from.x) / length } }
  })
  const [first, last] = [ribs[0], ribs.at(-1)]
  if (!first || !last) return null

  if (first === last) {
    const { x, y, half } = first
    const halfCircle = (to: number) => `a${written({ x: half, y: half })} 0 1 0 ${roundTo(to, 1)} 0`
    return `M${written({ x: x - half, y })}${halfCircle(2 * half)}${halfCircle(-2 * half)}Z`
  }
  const edge = (side: 1 | -1) =>
    ribs.map(({ x, y, half, normal }) => ({ x: x + side * half * normal.x, y: y + side * half * normal.y }))
  const cap = ({ x, y, half, normal }: typeof first, turned: number) =>
    CAP_ANGLES.map(step => {
      const angle = Math.atan2(normal.y, normal.x) + turned - step
      return { x: x + half * Math.cos(angle), y: y + half * Math.sin(angle) }
    })
  return `M${[...edge(1), ...cap(last, 0), ...edge(-1).reverse(), ...cap(first, Math.PI)].map(written).join('L')}Z`
}
