import { Easing, type EasingFunction } from 'react-native'
import type { Pose, Round } from '@/device/drawing/loopingView'
import { clamp } from '@/domain/math/clamp'

// How the pieces of the cards' shapes stand at each ms of a round. Ways are in shares of the shape's side.

export const START_AFTER_MS = 1000
export const REST_MS = 350
const FRAME_MS = 16

const E_IO = Easing.bezier(0.6, 0, 0.3, 1)
const E_T = Easing.bezier(0.34, 1.45, 0.64, 1)
const E_SPIN = Easing.bezier(0.5, 0, 0.25, 1.08)
const E_EASE = Easing.bezier(0.42, 0, 0.58, 1)
const E_POP = Easing.bezier(0.25, 1.9, 0.45, 1)

/** From 0 to 1 within a stretch of the round. */
const seg = (t: number, from: number, to: number, ease: EasingFunction = Easing.linear) =>
  ease(clamp((t - from) / (to - from), 0, 1))

export type Motion = { periodMs: number; poseAt: (t: number) => Partial<Pose> }

/** A motion frame by frame, since the phone's animations can't ease between two poses. */
export function roundOf({ periodMs, poseAt }: Motion, size: number): Round {
  const durationMs = periodMs + REST_MS
  const frames = Array.from({ length: Math.ceil(periodMs / FRAME_MS) }, (_, frame) => frame * FRAME_MS)
  const poses = [...frames, periodMs, durationMs].map(t => {
    const { x = 0, y = 0, scale = 1, turn = 0, opacity = 1 } = poseAt(Math.min(t, periodMs))
    return { at: t / durationMs, x: x * size, y: y * size, scale, turn, opacity }
  })
  return { poses, durationMs, delayMs: START_AFTER_MS, isEased: false }
}

/** Two half discs pass each other and close into one. */
export const semi = (direction: 1 | -1): Motion => ({
  periodMs: 2050,
  poseAt: t => ({ y: 0.5 * direction * (seg(t, 0, 800, E_IO) - seg(t, 1250, 2050, E_T)) }),
})

const Q_STEPS = 4
const Q_STEP_MS = 650
const Q_HOLD_MS = 350
export const QUARTER: Motion = {
  periodMs: Q_STEPS * (Q_STEP_MS + Q_HOLD_MS) - Q_HOLD_MS,
  poseAt: t => {
    const turns = Math.floor(t / (Q_STEP_MS + Q_HOLD_MS))
    return { turn: -90 * (turns + seg(t % (Q_STEP_MS + Q_HOLD_MS), 0, Q_STEP_MS, E_T)) }
  },
}

export const TRIANGLE: Motion = { periodMs: 1500, poseAt: t => ({ turn: 360 * seg(t, 0, 1500, E_SPIN) }) }

export const PULSE: Motion = {
  periodMs: 3000,
  poseAt: t => ({ scale: 1 - 0.5 * (seg(t % 1500, 0, 900, E_EASE) - seg(t % 1500, 900, 1500, E_POP)) }),
}

/** Four dots pop one after another, and then beat twice together. */
export const quadDot = (order: number): Motion => ({
  periodMs: 2560,
  poseAt: t => {
    const pop = seg(t, 220 * order, 220 * order + 650, E_T)
    const beat = seg(t, 1560, 2560, E_EASE)
    const popped = 0.42 * Math.min(pop / 0.4, (1 - pop) / 0.6)
    const first = 0.28 * (seg(beat, 0, 0.2) - seg(beat, 0.2, 0.42))
    const second = 0.2 * (seg(beat, 0.42, 0.62) - seg(beat, 0.62, 1))
    return { scale: 1 + popped + first + second }
  },
})

const GRID_STEP_MS = 640
const GRID_PATH = [0, 1, 2, 3, 2, 1, 0] as const
const GRID_MS = GRID_STEP_MS * (GRID_PATH.length - 1)
type Four = readonly [number, number, number, number]
/** Each square's cell in the four arrangements: a cross, a plus, corners with the top middle, and a plus again. */
export const GRID_SQUARES: { tone: string; columns: Four; rows: Four }[] = [
  { tone: '#8E6CF2', columns: [0, 1, 2, 2], rows: [0, 0, 0, 1] },
  { tone: '#B49BFF', columns: [2, 2, 2, 1], rows: [0, 1, 2, 2] },
  { tone: '#6F4BD8', columns: [1, 1, 1, 1], rows: [1, 1, 0, 1] },
  { tone: '#A184F7', columns: [0, 0, 0, 1], rows: [2, 1, 0, 0] },
  { tone: '#5B38C4', columns: [2, 1, 0, 0], rows: [2, 2, 2, 1] },
]

export const gridSquare = ({ columns, rows }: (typeof GRID_SQUARES)[number], order: number): Motion => ({
  periodMs: GRID_MS,
  poseAt: t => {
    const step = Math.floor(t / GRID_STEP_MS)
    const [from = 0, to = 0] = GRID_PATH.slice(step)
    const way = seg(t % GRID_STEP_MS, 55 * order, 55 * order + 420, E_T)
    const along = (cells: Four) => (cells[from] + (cells[to] - cells[from]) * way - cells[0]) / 3
    return { x: along(columns), y: along(rows) }
  },
})

export const GRID_TONE: Motion = {
  periodMs: GRID_MS,
  poseAt: t => ({ opacity: seg(t, 0, 420) - seg(t, 2380, 2800) }),
}

export const STAR_MS = 2200

/** A square of 100 less four discs on its corners, which slide outwards until it is whole, and back a little too far. */
export function starPathAt(t: number) {
  const out = 62 * (seg(t, 0, 750, E_IO) - seg(t, 1350, STAR_MS, E_T))
  const halfChord = (fromCentre: number) => Math.sqrt(Math.max(0, 50 ** 2 - fromCentre ** 2))
  // How much a disc cuts off each side, and how far the tips sink in once the discs overlap.
  const cut = clamp(halfChord(out) - out, 0, 50)
  const sunk = out < 0 ? halfChord(50 + out) - out : 0
  const [farCut, farSunk] = [100 - cut, 100 - sunk]
  const arc = 'A50,50 0 0 0'
  return `M${farCut},${sunk} ${arc} ${farSunk},${cut} V${farCut} ${arc} ${farCut},${farSunk} H${cut} ${arc} ${sunk},${farCut} V${cut} ${arc} ${cut},${sunk} Z`
}
