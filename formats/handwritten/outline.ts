import { roundTo } from '@/domain/math/roundTo'
import { type Point, pointsOf } from '@/formats/flatPoints'

// Measures and scales the outlines of the sticker shapes. It reads as much of an SVG path as they use: M, L, H, V, C, Q
// and Z, each written out, and arcs of circles by A or a.

const BOX = 100
const CURVE_STEPS = 40
const ARC_STEPS = 90

type Command = { letter: string; numbers: number[] }

const commandsOf = (outline: string): Command[] =>
  (outline.match(/[MLHVCQAaZ][^A-Za-z]*/g) ?? []).map(text => ({
    letter: text.charAt(0),
    numbers: (text.match(/-?[\d.]+/g) ?? []).map(Number),
  }))

/** From 0 to 1, both included. */
const shares = (steps: number) => Array.from({ length: steps + 1 }, (_, step) => step / steps)

function curveAt(points: Point[], t: number): Point[] {
  if (points.length < 2) return points
  const between = points.slice(1).map((to, i) => {
    const from = points[i] ?? to
    return { x: from.x + (to.x - from.x) * t, y: from.y + (to.y - from.y) * t }
  })
  return curveAt(between, t)
}

function arcPoints(from: Point, to: Point, [wanted = 0, , , isLarge, isClockwise]: number[]): Point[] {
  const [dx, dy] = [to.x - from.x, to.y - from.y]
  const chord = Math.hypot(dx, dy)
  const radius = Math.max(wanted, chord / 2)
  const aside = ((isLarge === isClockwise ? -1 : 1) * Math.sqrt(radius ** 2 - (chord / 2) ** 2)) / chord
  const centre = { x: from.x + dx / 2 - dy * aside, y: from.y + dy / 2 + dx * aside }
  const start = Math.atan2(from.y - centre.y, from.x - centre.x)
  const short = 2 * Math.asin(chord / 2 / radius)
  const sweep = (isLarge ? 2 * Math.PI - short : short) * (isClockwise ? 1 : -1)
  return shares(ARC_STEPS).map(t => ({
    x: centre.x + radius * Math.cos(start + sweep * t),
    y: centre.y + radius * Math.sin(start + sweep * t),
  }))
}

/** Points on the way that a command takes, up to its end. */
function wayOf({ letter, numbers }: Command, from: Point): Point[] {
  const [x = 0, y = 0] = numbers.slice(-2)
  if (letter === 'H') return [{ x, y: from.y }]
  if (letter === 'V') return [{ x: from.x, y: x }]
  if (letter === 'A') return arcPoints(from, { x, y }, numbers)
  if (letter === 'a') return arcPoints(from, { x: from.x + x, y: from.y + y }, numbers)
  const points = pointsOf(numbers)
  return points.length > 1 ? shares(CURVE_STEPS).flatMap(t => curveAt([from, ...points], t)) : points
}

export function outlineBounds(outline: string) {
  const way: Point[] = []
  for (const command of commandsOf(outline)) way.push(...wayOf(command, way.at(-1) ?? { x: 0, y: 0 }))
  const [xs, ys] = [way.map(({ x }) => x), way.map(({ y }) => y)]
  return { minx: Math.min(...xs), miny: Math.min(...ys), maxx: Math.max(...xs), maxy: Math.max(...ys) }
}

/** As large as it fits into the box from 0 to 100, and in its middle. */
export function fittedOutline(outline: string): string {
  const { minx, miny, maxx, maxy } = outlineBounds(outline)
  const scale = BOX / Math.max(maxx - minx, maxy - miny)
  const length = (value = 0) => roundTo(value * scale, 2)
  const across = (x = 0) => roundTo(BOX / 2 + (x - (minx + maxx) / 2) * scale, 2)
  const down = (y = 0) => roundTo(BOX / 2 + (y - (miny + maxy) / 2) * scale, 2)

  const scaled = ({ letter, numbers }: Command) => {
    if (letter === 'H') return numbers.map(across)
    if (letter === 'V') return numbers.map(down)
    if (letter !== 'A' && letter !== 'a') return pointsOf(numbers).map(({ x, y }) => `${across(x)},${down(y)}`)
    const [rx, ry, turned, isLarge, isClockwise, x, y] = numbers
    const end = letter === 'A' ? [across(x), down(y)] : [length(x), length(y)]
    return [length(rx), length(ry), turned, isLarge, isClockwise, ...end]
  }
  return commandsOf(outline)
    .map(command => command.letter + scaled(command).join(' '))
    .join('')
}
