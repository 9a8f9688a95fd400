/*
 * Draws sheets of paper as lists of shapes, ordered from back to front, so what comes later covers
 * what came before. Hearts and frames draw their random numbers from `sheet.random`, whereas
 * rings, tape and the sheets behind the clip have generators of their own, derived from the seed.
 * Each draw moves its generator on, so adding, removing or reordering draws changes the look of
 * everything drawn after it from the same one.
 */
import { clamp } from '@/domain/math/clamp'
import { between, type Random, seededRandom } from '@/domain/math/seededRandom'
import { times } from '@/domain/math/times'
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
  type Shape,
  type Sheet,
  shadowOf,
  turnedAround,
  WHITE,
  wobblyOutlineD,
} from './shapes'

// The papers that look drawn with a pen.

const PEN = 2.2

/**
 * Coordinates are in units of `size` around the centre. Every call of `at` jitters anew, so the
 * last point misses the first by a little, and the Z closes that gap.
 */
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
  // No jitter here, so the scribble uses up no random numbers.
  const at = (u: number, v: number) => path`${x + u * size} ${y + v * size}`
  return `M${at(-0.28, -0.22)}Q${at(-0.36, 0.02)} ${at(-0.08, 0.2)}M${at(0.12, -0.3)}Q${at(0.3, -0.2)} ${at(0.27, -0.03)}`
}

function heart(random: Random, x: number, y: number, size: number, degrees: number): Shape[] {
  const transform = path`rotate(${degrees} ${x} ${y})`
  const d = heartD(random, x, y, size)
  return [
    // A rim of paper, so that hearts that overlap don't run into one blot.
    { ...line(d, WHITE, 3), fill: WHITE, transform },
    { d, fill: INK, fillOpacity: 0.92, transform },
    { ...line(heartScribbleD(x, y, size), WHITE, 0.05 * size, 0.85), transform },
  ]
}

export function hearts({ width, height, random }: Sheet): Shape[] {
  // Clusters take turns between the two edges, each in a stretch of its own between the hearts in the corners.
  const clusters = cap(height / 200, 12)
  // 75 are left free at the top and at the bottom. With a height of 950 and 4 clusters a stretch
  // is 200: the first middle lies between 115 and 235, the second between 315 and 435.
  const stretch = (height - 150) / clusters
  // Gives 0 or 1, and the parity below turns that into the left edge or the right one.
  const firstEdge = Math.round(random())
  const onEdges = times(clusters, cluster => {
    const edge = ((firstEdge + cluster) % 2) * width
    const middle = 75 + stretch * (cluster + between(random(), 0.2, 0.8))
    const lean = random() < 0.5 ? 1 : -1
    // None is wider than the margins on both sides of the edge, so that none lies under the text.
    const large = heart(random, edge, middle, between(random(), 26, 30), lean * between(random(), 8, 28))
    // `lean` puts this heart above or below the large one and tilts it the other way.
    const small = (dy: number, size: number) =>
      heart(random, edge + jitter(random, 6), middle + lean * dy, size, -lean * between(random(), 10, 35))
    // The first small heart is always there, the second in about 4 of 10 clusters, on the opposite
    // side of the large one.
    return [...large, ...small(24, between(random(), 15, 19)), ...(random() < 0.4 ? small(-23, 11) : [])]
  })
  const inCorner = (x: number, y: number) =>
    heart(random, x + jitter(random, 3), y + jitter(random, 3), between(random(), 34, 42), jitter(random, 15))
  return [...onEdges.flat(), ...inCorner(width - 20, 16), ...inCorner(20, height - 18)]
}

/** A sheet whose edge is the line of a pen. */
const outlined = (d: string, fill: string, pen = PEN): Shape[] => [
  shadowOf(d, 3.5, 4.5, 0.1),
  { ...line(d, INK, pen), fill },
]

/**
 * `top` can differ from the other three sides, which makes room for a binding along the upper
 * edge.
 */
const frame = ({ width, height, random }: Sheet, inset: number, top = inset, pen = PEN) =>
  outlined(wobblyOutlineD(random, cornersOf(inset, top, width - inset, height - inset), 1.3), WHITE, pen)

/** Wire loops, and the slots in the paper through which they pass. */
const binding = (loops: string[], slots: string[]): Shape[] => [
  line(loops.join(''), INK, PEN),
  { ...line(slots.join(''), INK, 1.8), fill: WHITE },
]

export function spring(sheet: Sheet): Shape[] {
  const random = seededRandom(`${sheet.seed}:rings`)
  // At most 80 rings, however long the sheet is.
  const rings = every(40, 22, sheet.height - 24)
    .slice(0, 80)
    .map(y => y + jitter(random, 1.5))
  return [
    ...frame(sheet, 4),
    ...binding(
      rings.map(y => path`M4 ${y}H-4C-15 ${y} -15 ${y + 11} -4 ${y + 11}H4`),
      rings.map(y => path`M4 ${y - 1}h5v13h-5`),
    ),
  ]
}

export function springTop(sheet: Sheet): Shape[] {
  const random = seededRandom(`${sheet.seed}:rings`)
  const count = clamp(Math.floor((sheet.width - 44) / 40) + 1, 1, 40)
  // Centres the row, whose last loop adds its own width of 11. A width of 400 gives 9 loops and a
  // first one at 34.5, which leaves 34.5 on the right as well.
  const first = (sheet.width - ((count - 1) * 40 + 11)) / 2
  const rings = times(count, i => first + 40 * i + jitter(random, 1.2))
  return [
    ...frame(sheet, 4, 8),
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
      // Even points stick out past 38 and odd ones fall short of it, which makes the teeth.
      const tooth = i % 2 ? -between(random(), 0.4, 1.2) : between(random(), 2.2, 3.2)
      return [side * (38 + tooth), side * between((i + 1) / 8, -15, 15)]
    })
  // The right end runs downwards and the left one upwards, so the outline goes round once without
  // crossing itself.
  const outline: Point[] = [[-38, -15], [38, -15], ...tornEnd(1), [-38, 15], ...tornEnd(-1)]
  return polygonD(outline.map(turnedAround(centre, 40)))
}

export function poster(sheet: Sheet): Shape[] {
  const { width, height, seed } = sheet
  const random = seededRandom(`${seed}:tape`)
  // Both strips form one path and therefore share one shadow and one fill.
  const tapes = tapeD(random, [width - 27, 16]) + tapeD(random, [30, height - 22])
  const accents = [
    'M11 34V12H34M42 12H52',
    path`M${width - 10.5} ${0.42 * height}v38M${width - 10.5} ${height - 40}v14`,
    path`M10.5 ${height - 96}v24M14 ${height - 86}v10`,
  ]
  return [
    ...frame(sheet, 5, 5, 2.4),
    line(accents.join(''), INK, 1.5),
    shadowOf(tapes, 1, 3, 0.12),
    { ...line(tapes, INK, PEN), fill: { light: '#FBF6E3', dark: '#6E6650' } },
  ]
}

export function clip(sheet: Sheet): Shape[] {
  const { width, height, seed } = sheet
  // A generator apart from `sheet.random`, so the sheets behind don't affect the outline of the
  // front one.
  const random = seededRandom(`${seed}:clip`)
  // The longer the sheets, the less they are turned: their corners stay within the margins of the screen.
  const turn = Math.min(1, 380 / Math.max(width, height))
  const backSheet = (degrees: number, dx: number, dy: number, fill: string) => {
    const [right, bottom] = [width / 2 - 4, height / 2 - 4]
    // The corners are laid out around the origin, then turned and moved to the middle of the
    // sheet. With a longer side of 760 `turn` is 0.5, and -4.5 degrees become -2.25.
    const place = turnedAround([width / 2 + dx, height / 2 + dy], degrees * turn)
    return outlined(wobblyOutlineD(random, cornersOf(-right, -bottom, right, bottom).map(place), 1.1), fill)
  }
  // SVG applies the rotation first, so the clip turns around its own origin before it moves to the
  // upper right.
  const transform = `translate(${width - 44} 4) rotate(10)`
  return [
    ...backSheet(-4.5, -3, 2, '#F6F6F3'),
    ...backSheet(3.5, 4, 7, '#EFEFEB'),
    ...frame(sheet, 4),
    line(path`M${width - 24} 12l4 8M${width - 16} 12l4 8M12 ${height - 22}l4 8M20 ${height - 22}l4 8`, INK, 1.5),
    { ...line('M-9 -14A9 9 0 0 1 9 -14L9 14A9 9 0 0 1 -9 14Z', INK, PEN), transform },
    { ...line('M-4 -9L-4 11A4 4 0 0 0 4 11L4 -4', INK, 2), transform },
  ]
}
