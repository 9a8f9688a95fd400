import { BOTTLE_CENTER_X } from '@/components/kit/liquid/bottle/bottleShape'
import { BOTTLE_BOX } from '@/data/bottleOutline'
import { clamp } from '@/domain/math/clamp'

const RADIANS = Math.PI / 180
const SAMPLES = 160
const MENISCUS_DEPTH = 20
const MENISCUS_LEN = 10
/** Near a quarter turn the walls would lie endlessly far away. */
const LEAST_COS = 0.05

/** The y of the point that a tilted surface turns about: its own height when upright, the middle when upside down. */
export const pivotYFor = (angleDeg: number, levelY: number, height: number) =>
  levelY + ((height / 2 - levelY) * (1 - Math.cos(angleDeg * RADIANS))) / 2

/** SVG's `rotate(angle x y)` as a matrix, which a phone takes as it is: a text it would have to read in each frame. */
export function turnedAbout(angleDeg: number, x: number, y: number): [number, number, number, number, number, number] {
  const cos = Math.cos(angleDeg * RADIANS)
  const sin = Math.sin(angleDeg * RADIANS)
  return [cos, sin, -sin, cos, x - x * cos + y * sin, y - x * sin - y * cos]
}

type Wave = (x: number) => number

/** Two waves that run against each other; `cycles` are counted over `length`. */
const crossingWaves = (
  energy: number,
  phase: number,
  { from, length, cycles }: { from: number; length: number; cycles: readonly [number, number] },
): Wave => {
  const turn = (2 * Math.PI) / length
  return x =>
    energy *
    (0.6 * Math.sin(turn * cycles[0] * (x - from) + phase) +
      0.4 * Math.sin(turn * cycles[1] * (x - from) - 1.4 * phase))
}

/** With exactly one decimal, as `toFixed(1)` writes it but several times faster: a path holds hundreds of numbers. */
const decimal = (value: number) => {
  const tenths = Math.round(Math.abs(value) * 10)
  const whole = Math.floor(tenths / 10)
  return `${value < 0 && tenths > 0 ? '-' : ''}${whole}.${tenths - whole * 10}`
}

type Surface = {
  /** Where the surface starts and ends, well outside the view. */
  x0: number
  x1: number
  samples: number
  levelY: number
  waveAt: Wave
  /** Where the surface meets the walls, before it is turned. */
  walls: readonly [number, number]
  /** How far the liquid climbs there. */
  climb: number
  meniscusLen: number
  bottom: number
}

/** A body of liquid under a curve through the middles between its samples. */
function surfacePath({ x0, x1, samples, levelY, waveAt, walls, climb, meniscusLen, bottom }: Surface) {
  const xs = Array.from({ length: samples + 1 }, (_, i) => x0 + ((x1 - x0) * i) / samples)
  if (climb > 0) {
    // What lies beyond the walls is never seen.
    const [left, right] = walls
    for (let inward = -4; inward <= 4 * meniscusLen; inward += 4) xs.push(left + inward, right - inward)
    xs.sort((a, b) => a - b)
  }
  const heightAt = (x: number) => {
    const fromWall = Math.min(Math.abs(x - walls[0]), Math.abs(x - walls[1]))
    return levelY + waveAt(x) - (climb > 0 ? climb * Math.exp(-fromWall / meniscusLen) : 0)
  }
  let x = x0
  let y = heightAt(x0)
  let path = `M ${decimal(x)},${decimal(y)}`
  for (let i = 1; i < xs.length; i++) {
    const nextX = xs[i] ?? x1
    const nextY = heightAt(nextX)
    if (i > 1) path += ` Q ${decimal(x)},${decimal(y)} ${decimal((x + nextX) / 2)},${decimal((y + nextY) / 2)}`
    x = nextX
    y = nextY
  }
  return `${path} L ${decimal(x)},${decimal(y)} L ${decimal(x1)},${decimal(bottom)} L ${decimal(x0)},${decimal(bottom)} Z`
}

const lean = (angleDeg: number) => {
  const cos = Math.cos(angleDeg * RADIANS)
  return {
    cos: Math.abs(cos) < LEAST_COS ? (cos < 0 ? -LEAST_COS : LEAST_COS) : cos,
    // Only an upright liquid climbs at the walls.
    climb: MENISCUS_DEPTH * clamp((cos - 0.9) / 0.1, 0, 1),
  }
}

/** The surface reaches a diagonal beyond each side, so that it fills the view at any angle. */
const viewSurface = (width: number, height: number, energy: number, phase: number) => {
  const reach = Math.hypot(width, height)
  const waveAt = crossingWaves((energy * height) / BOTTLE_BOX.height, phase, {
    from: -reach,
    length: width,
    cycles: [0.4, 0.65],
  })
  return { x0: -reach, x1: width + reach, samples: SAMPLES, waveAt, bottom: height + reach }
}

/** The liquid of a view, to be turned by `angleDeg` about the middle of its width and `pivotY`. */
export function buildLiquidPath(
  width: number,
  height: number,
  levelY: number,
  energy: number,
  phase: number,
  angleDeg: number,
  meniscusLen = MENISCUS_LEN,
  pivotY = pivotYFor(angleDeg, levelY, height),
): string {
  const { cos, climb } = lean(angleDeg)
  const surface = viewSurface(width, height, energy, phase)
  const sin = Math.sin(angleDeg * RADIANS)
  /** The x that lands on a side of the view once the wavy surface is turned, closed in on step by step. */
  const wallFor = (side: number) => {
    let x = width / 2 + (side - width / 2) / cos
    for (let i = 0; i < 4; i++) {
      const above = levelY + surface.waveAt(x) - climb - pivotY
      x = width / 2 + (side - width / 2 + above * sin) / cos
    }
    return x
  }
  return surfacePath({ ...surface, levelY, walls: [wallFor(0), wallFor(width)], climb, meniscusLen })
}

const wallsAround = (centre: number, half: number, cos: number) => [centre - half / cos, centre + half / cos] as const

/** As `buildLiquidPath`, with walls that take the surface for flat; in a low view the liquid climbs less. */
export function levelPreviewPath(
  width: number,
  height: number,
  levelY: number,
  energy: number,
  phase: number,
  angleDeg: number,
  meniscusLen = MENISCUS_LEN,
): string {
  const { cos, climb } = lean(angleDeg)
  return surfacePath({
    ...viewSurface(width, height, energy, phase),
    levelY,
    walls: wallsAround(width / 2, width / 2, cos),
    climb: climb * Math.min(1, height / BOTTLE_BOX.height),
    meniscusLen,
  })
}

const BOTTLE_REACH = { from: -290, length: 840, cycles: [1.3, 2.1] } as const

/** The liquid of a bottle in the units of its drawing, with few samples: there are often many bottles. */
export function bottleLiquidPath(
  energy: number,
  phase: number,
  angleDeg: number,
  levelY: number,
  meniscusLen = MENISCUS_LEN,
): string {
  const { cos, climb } = lean(angleDeg)
  return surfacePath({
    x0: BOTTLE_REACH.from,
    x1: BOTTLE_REACH.from + BOTTLE_REACH.length,
    samples: 20,
    levelY,
    waveAt: crossingWaves(energy, phase, BOTTLE_REACH),
    walls: wallsAround(BOTTLE_CENTER_X, BOTTLE_BOX.width / 2, cos),
    climb,
    meniscusLen,
    bottom: levelY + 420,
  })
}
