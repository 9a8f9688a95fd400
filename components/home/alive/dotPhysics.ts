import { uprightAngle } from '@/components/kit/liquid/motion/upright'
import { vs } from '@/components/kit/scale'
import { between, type Random } from '@/domain/math/seededRandom'

export const DOT = vs(132)
/** How near a centre comes to an edge: the card cuts off up to a quarter of a dot. */
export const INSET = DOT / 4

const GRAVITY_PX = 1500
const GRAVITY_FOLLOW_PER_SEC = 8
const DAMP_PER_SEC = 0.8
const WALL_BOUNCE = 0.86
const DOT_BOUNCE = 0.88
/** A contact that is no faster stops instead of bouncing. */
const REST_SPEED = 12
const KICK_VY0 = 750
const KICK_VY1 = 1250
const KICK_VX = 420
const LONGEST_STEP_S = 1 / 30
const SUBSTEPS = 3
const NEXT_TO_NOTHING = 0.001
/** Dots on a pile never quite stop trembling, and neither does a hand that holds the device. */
const TREMBLE_PX = 1
const TREMBLE_PULL = 0.03
const REST_AFTER_S = 1
const AXES = ['x', 'y'] as const

/** As on the screen: y grows downward. */
type Vector = { x: number; y: number }
type Dot = { at: Vector; speed: Vector }

/** Four dots in a card. `gravity` follows `pull`, which is how the device is held. */
export type Box = { dots: Dot[]; far: Vector; gravity: Vector; pull: Vector }

/** The dots lie still, as a block in the bottom right corner. */
export function seededBox(width: number, height: number): Box {
  const far = { x: width - INSET, y: height - INSET }
  const dots = [DOT, 0].flatMap(up =>
    [DOT, 0].map(left => ({ at: { x: far.x - left, y: far.y - up }, speed: { x: 0, y: 0 } })),
  )
  return { dots, far, gravity: { x: 0, y: 1 }, pull: { x: 0, y: 1 } }
}

export function kick({ dots }: Box, random: Random) {
  for (const dot of dots) {
    dot.speed = { y: -between(random(), KICK_VY0, KICK_VY1), x: between(random(), -KICK_VX, KICK_VX) }
  }
}

/** The share of gravity that lies in the screen, however its picture is turned; null for a reading that tells nothing. */
export function pullOf({ x, y, z = 0 }: Vector & { z?: number }): Vector | null {
  const planar = Math.hypot(x, y)
  if (Number.isNaN(planar) || planar < NEXT_TO_NOTHING) return null
  const tilt = planar / Math.hypot(planar, z)
  const angle = uprightAngle({ x, y })
  return { x: Math.sin(angle) * tilt, y: Math.cos(angle) * tilt }
}

function fall({ at, speed }: Dot, { gravity, far }: Box, seconds: number) {
  for (const axis of AXES) {
    speed[axis] = (speed[axis] + gravity[axis] * GRAVITY_PX * seconds) * DAMP_PER_SEC ** seconds
    at[axis] += speed[axis] * seconds
    if (at[axis] >= INSET && at[axis] <= far[axis]) continue
    const outward = at[axis] < INSET ? -1 : 1
    at[axis] = outward < 0 ? INSET : far[axis]
    speed[axis] = speed[axis] * outward > REST_SPEED ? -speed[axis] * WALL_BOUNCE : 0
  }
}

function collide(one: Dot, other: Dot) {
  const [dx, dy] = [other.at.x - one.at.x, other.at.y - one.at.y]
  const distance = Math.hypot(dx, dy)
  if (distance >= DOT) return
  const normal = distance < NEXT_TO_NOTHING ? { x: 1, y: 0 } : { x: dx / distance, y: dy / distance }
  const closing = (one.speed.x - other.speed.x) * normal.x + (one.speed.y - other.speed.y) * normal.y
  const impulse = (Math.max(0, closing) * (1 + (closing > REST_SPEED ? DOT_BOUNCE : 0))) / 2
  for (const axis of AXES) {
    const apart = (normal[axis] * (DOT - distance)) / 2
    one.at[axis] -= apart
    other.at[axis] += apart
    one.speed[axis] -= normal[axis] * impulse
    other.speed[axis] += normal[axis] * impulse
  }
}

/** Moves the dots on by one frame. */
export function stepBox(box: Box, frameSeconds: number) {
  const { dots, gravity, pull } = box
  const seconds = Math.min(frameSeconds, LONGEST_STEP_S)
  for (const axis of AXES) gravity[axis] += (pull[axis] - gravity[axis]) * GRAVITY_FOLLOW_PER_SEC * seconds
  for (let step = 0; step < SUBSTEPS; step++) {
    for (const dot of dots) fall(dot, box, seconds / SUBSTEPS)
    for (const [i, one] of dots.entries()) for (const other of dots.slice(i + 1)) collide(one, other)
  }
}

/** How things lay in a box when they last moved, and for how long they have stayed so. */
type Stillness = { places: Vector[]; pull: Vector; seconds: number }

const gap = (one: Vector, other: Vector) => Math.hypot(one.x - other.x, one.y - other.y)

export const isTiltedAnew = ({ pull }: Box, still: Stillness) => gap(pull, still.pull) > TREMBLE_PULL

export const stillFromNow = ({ dots, pull }: Box): Stillness => ({
  places: dots.map(({ at }) => ({ ...at })),
  pull,
  seconds: 0,
})

/** The stillness of a box one frame later. */
export function stillAfter(box: Box, still: Stillness, seconds: number): Stillness {
  const hasMoved = box.dots.some(({ at }, i) => gap(at, still.places[i] ?? at) > TREMBLE_PX)
  return hasMoved || isTiltedAnew(box, still) ? stillFromNow(box) : { ...still, seconds: still.seconds + seconds }
}

export const isAtRest = ({ seconds }: Stillness) => seconds >= REST_AFTER_S
