import { cl } from '@/components/icons/eases'

/** The share of a square that lies farther than `depth` below its centre, with "down" turned by `angle`. */
function tailFraction(side: number, angle: number, depth: number): number {
  if (depth < 0) return 1 - tailFraction(side, angle, -depth)
  const a = (Math.abs(Math.sin(angle)) * side) / 2
  const b = (Math.abs(Math.cos(angle)) * side) / 2
  if (depth >= a + b) return 0
  // Near the centre the surface meets two opposite sides; farther out it cuts off a corner.
  if (depth <= Math.abs(a - b)) return 0.5 - depth / (2 * Math.max(a, b))
  return (a + b - depth) ** 2 / (8 * a * b)
}

/**
 * The point nearest to the centre of a square on a surface that is tilted by `angle` (in radians) and has the share
 * `level` of the square below it.
 */
export function squarePivot(side: number, level: number, angle: number) {
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)]
  let high = ((Math.abs(sin) + Math.abs(cos)) * side) / 2
  let low = -high
  for (let i = 0; i < 28; i++) {
    const middle = (low + high) / 2
    if (tailFraction(side, angle, middle) > cl(level)) low = middle
    else high = middle
  }
  const depth = (low + high) / 2
  return { x: side / 2 - depth * sin, y: side / 2 + depth * cos }
}
