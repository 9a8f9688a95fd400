// How the liquid moves: it tilts like a damped spring, its waves run faster while it is excited, and it calms down.

export const FILL_ANIM_MS = 1400
export const FILL_TARGET_PCT = 50
export const BONUS_FILL_PCT = 18
/** The wave energy that every liquid calms down to. */
export const BASE_ENERGY = 2
export const FILL_START_ENERGY = 22
export const MAX_ENERGY = 40
/** What remains of the energy above rest after a sixtieth of a second. */
export const ENERGY_DECAY_PER_SEC = 0.94
/** Energy for each unit by which the acceleration changes. */
export const SHAKE_GAIN = 0.6
/** The liquid turns against the device. */
export const TILT_SIGN = -1
export const TAP_ENERGY = 18
/** A touch that moves less is a tap. */
export const TAP_MOVE_THRESHOLD = 6
/** Energy for each px dragged. */
export const DRAG_GAIN = 0.08

const SHAKE_THRESHOLD = 0.4
const LONGEST_STEP_S = 0.05

/** The same angle from −π up to π. */
export const wrapDelta = (angle: number) => {
  const turn = 2 * Math.PI
  return ((((angle + Math.PI) % turn) + turn) % turn) - Math.PI
}

let lastSampleAt = 0
let sampleGap = 0.016

/** How fast the motion sensor reports. A slow one gets a softer spring, or the liquid would jerk after it. */
export const motionGauge = {
  /** Takes the time of a sample in seconds. One that several listeners report counts once. */
  update: (time: number | undefined) => {
    if (time === undefined || !(time > lastSampleAt)) return
    if (lastSampleAt !== 0) sampleGap += (Math.min(time - lastSampleAt, 0.5) - sampleGap) * 0.15
    lastSampleAt = time
  },
  slow: () => sampleGap > 0.05,
  /** The spring's stiffness. */
  k: () => (motionGauge.slow() ? 50 : 160),
  /** The spring's damping. */
  c: () => (motionGauge.slow() ? 5 : 11),
}

type Vector = { x: number; y: number; z: number }

/** One moving liquid. Angles are in radians; the angle and the phase grow without bound. */
export type Liquid = {
  energy: number
  phase: number
  angle: number
  angularVelocity: number
  /** The angle at which the surface would be level. */
  target: number
  /** The length of the last acceleration reported. */
  shake: number | null
}

export const createLiquid = (energy = BASE_ENERGY): Liquid => ({
  energy,
  phase: 0,
  angle: 0,
  angularVelocity: 0,
  target: 0,
  shake: null,
})

export const angleDegOf = (liquid: Pick<Liquid, 'angle'>) => (liquid.angle * 180) / Math.PI

/** Seconds between two frames: a pause counts as a short step, so that nothing jumps. */
export const frameSeconds = (time: number, previous: number | null) =>
  previous === null ? 1 / 60 : Math.min((time - previous) / 1000, LONGEST_STEP_S)

export function stepLiquid(liquid: Liquid, seconds: number, baseEnergy = BASE_ENERGY) {
  const pull = wrapDelta(liquid.target - liquid.angle) * motionGauge.k()
  liquid.angularVelocity += (pull - liquid.angularVelocity * motionGauge.c()) * seconds
  liquid.angle += liquid.angularVelocity * seconds
  if (!Number.isFinite(liquid.angle)) {
    liquid.angle = 0
    liquid.angularVelocity = 0
  }
  liquid.energy = baseEnergy + (liquid.energy - baseEnergy) * ENERGY_DECAY_PER_SEC ** (seconds * 60)
  liquid.phase += seconds * (2.4 + 0.35 * liquid.energy)
}

export const excite = (liquid: Liquid, energy: number) => {
  liquid.energy = Math.min(MAX_ENERGY, liquid.energy + energy)
}

/** Takes an acceleration without gravity. */
export function shakeLiquid(liquid: Liquid, { x, y, z }: Vector, gain = SHAKE_GAIN) {
  const shake = Math.hypot(x, y, z)
  const change = liquid.shake === null ? 0 : Math.abs(shake - liquid.shake)
  if (change > SHAKE_THRESHOLD) excite(liquid, change * gain)
  liquid.shake = shake
}

/** After a pause the liquid goes on from where it stood, without the swing it had. */
export function haltLiquid(liquid: Liquid) {
  liquid.angularVelocity = 0
  liquid.target = 0
  liquid.shake = null
}
