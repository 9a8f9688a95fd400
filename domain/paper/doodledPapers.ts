import { clamp } from '@/domain/clamp'
import { between, type Random, seededRandom } from '@/domain/seededRandom'
import {
  cap,
  cornersOf,
  every,
  INK,
  jitter,
  line,
  type Point,
  path,
  polygonD,
  rectD,
  type Shape,
  type Sheet,
  times,
  turnedAround,
  WHITE,
  wobblyOutlineD,
} from './shapes'

// The papers that look drawn with a pen.

const PEN = 2.2

function heartD(random: Random, x: number, y: number, size: number) {
  const at = (u: number, v: number) =>
    path`${x + (u + jitter(random, 0.035)) * size} ${y + (v + jitter(random, 0.035)) * size}`
  return [
    `M${at(0, 0.42)}`,
    `C${at(-0.3, 0.18)} ${at(-0.52, -0.05)} ${at(-0.5, -0.25)}`,
    `C${at(-0.48, -0.5)} ${at(-0.12, -0.55)} ${at(0, -0.28)}`,
    `C${at(0.12, -0.55)} ${at(0.48, -0.5)} ${at(0.5, -0.25)}`,
    `C${at(0.52, -0.05)} ${at(0.3, 0.18)} ${at(0, 0.42)}Z`,
  ].join('')
}

/** Where the pen has left some paper showing. */
function heartScribbleD(x: number, y: number, size: number) {
  const at = (u: number, v: number) => path`${x + u * size} ${y + v * size}`
  return `M${at(-0.28, -0.22)}Q${at(-0.36, 0.02)} ${at(-0.08, 0.2)}M${at(0.12, -0.3)}Q${at(0.3, -0.2)} ${at(0.27, -0.03)}`
}

function heart(random: Random, x: number, y: number, size: number, degrees: number): Shape[] {
  const transform = path`rotate(${degrees} ${x} ${y})`
  return [
    { d: heartD(random, x, y, size), fill: INK, fillOpacity: 0.92, transform },
    { ...line(heartScribbleD(x, y, size), WHITE, Math.max(1.2, 0.05 * size), 0.85), transform },
  ]
}

export function hearts({ width, height, random }: Sheet): Shape[] {
  const total = cap(height / 120 + 2, 16)
  const placed: Shape[][] = []
  for (let cluster = 0; cluster < cap(total / 2.6, 7) && placed.length < total; cluster++) {
    const edge = (random() < 0.5 ? 0 : width) + jitter(random, 5)
    const middle = random() * height
    // The product of two numbers is mostly small, and so are the clusters.
    const count = Math.min(total - placed.length, 1 + Math.floor(random() * random() * 4))
    for (let i = 0; i < count; i++) {
      const [x, y] = [edge + jitter(random, 4), middle + jitter(random, 22)]
      if (y < 0 || y > height) continue
      const [size, degrees] = [between(random(), 28, 54), jitter(random, 35)]
      const isByCornerHeart = x > width / 2 ? y < 80 : y > height - 80
      if (!isByCornerHeart) placed.push(heart(random, x, y, size, degrees))
    }
  }
  const inCorner = (x: number, y: number) =>
    heart(random, x + jitter(random, 3), y + jitter(random, 3), between(random(), 34, 42), jitter(random, 15))
  return [...placed.flat(), ...inCorner(width - 30, 30), ...inCorner(30, height - 30)]
}

const frame = ({ width, height, random }: Sheet, inset: number, top = inset, pen = PEN) =>
  line(wobblyOutlineD(random, cornersOf(inset, top, width - inset, height - inset)), INK, pen)

/** Wire loops, and the slots in the paper through which they pass. */
const binding = (loops: string[], slots: string[]): Shape[] => [
  line(loops.join(''), INK, PEN),
  { ...line(slots.join(''), INK, 1.8), fill: WHITE },
]

export function spring(sheet: Sheet): Shape[] {
  const random = seededRandom(`${sheet.seed}:rings`)
  const rings = every(40, 22, sheet.height - 24)
    .slice(0, 80)
    .map(y => y + jitter(random, 1.5))
  return [
    frame(sheet, 4),
    ...binding(
      rings.map(y => path`M4 ${y}H-4C-15 ${y} -15 ${y + 11} -4 ${y + 11}H4`),
      rings.map(y => path`M4 ${y - 1}h5v13h-5`),
    ),
  ]
}

export function springTop(sheet: Sheet): Shape[] {
  const random = seededRandom(`${sheet.seed}:rings`)
  const count = clamp(Math.floor((sheet.width - 44) / 40) + 1, 1, 40)
  const first = (sheet.width - ((count - 1) * 40 + 11)) / 2
  const rings = times(count, i => first + 40 * i + jitter(random, 1.2))
  return [
    frame(sheet, 4, 8),
    ...binding(
      rings.map(x => path`M${x} 8V-4C${x} -15 ${x + 11} -15 ${x + 11} -4V8`),
      rings.map(x => path`M${x - 1} 8v5h13v-5`),
    ),
  ]
}

/** A strip of 76 × 30 with torn ends. */
function tapeD(random: Random, centre: Point) {
  const tornEnd = (side: 1 | -1) =>
    times(8, (i): Point => {
      const tooth = i % 2 ? -between(random(), 0.4, 1.2) : between(random(), 2.2, 3.2)
      return [side * (38 + tooth), side * between((i + 1) / 8, -15, 15)]
    })
  const outline: Point[] = [[-38, -15], [38, -15], ...tornEnd(1), [-38, 15], ...tornEnd(-1)]
  return polygonD(outline.map(turnedAround(centre, 40)))
}

export function poster(sheet: Sheet): Shape[] {
  const { width, height, seed } = sheet
  const random = seededRandom(`${seed}:tape`)
  const tapes = tapeD(random, [width - 30, 22]) + tapeD(random, [30, height - 22])
  const accents = [
    'M12 14H34M42 14H52M12 14V36',
    path`M${width - 13} ${0.42 * height}v38M${width - 13} ${height - 40}v14`,
    path`M12 ${height - 62}v24M16 ${height - 52}v10`,
  ]
  return [frame(sheet, 5, 5, 2.4), line(accents.join(''), INK, 1.5), { ...line(tapes, INK, PEN), fill: '#FBF6E3' }]
}

export function clip(sheet: Sheet): Shape[] {
  const { width, height, seed } = sheet
  const random = seededRandom(`${seed}:clip`)
  const backSheet = (degrees: number, dx: number, dy: number, fill: string): Shape[] => {
    const corners = cornersOf(-width / 2, -height / 2, width / 2, height / 2).map(
      turnedAround([width / 2 + dx, height / 2 + dy], degrees),
    )
    return [{ d: polygonD(corners), fill }, line(wobblyOutlineD(random, corners, 1.1), INK, PEN)]
  }
  const transform = `translate(${width - 44} 4) rotate(10)`
  return [
    ...backSheet(-4.5, -7, 8, '#F6F6F3'),
    ...backSheet(3.5, 9, 12, '#EFEFEB'),
    { d: rectD(0, 0, width, height), fill: WHITE },
    frame(sheet, 4),
    line(path`M${width - 24} 12l4 8M${width - 16} 12l4 8M12 ${height - 22}l4 8M20 ${height - 22}l4 8`, INK, 1.5),
    { ...line('M-9 -14A9 9 0 0 1 9 -14L9 14A9 9 0 0 1 -9 14Z', INK, PEN), transform },
    { ...line('M-4 -9L-4 11A4 4 0 0 0 4 11L4 -4', INK, 2), transform },
  ]
}
