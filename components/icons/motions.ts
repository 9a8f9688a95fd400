import { Animated, Easing, type EasingFunction } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { draw } from '@/domain/math/draw'
import { cl, eo } from './eases'

// A motion is the record of animated values that an icon reads. A sequence drives them from 0: a pause, then one
// gesture, which ends in the pose it began with. So a reset after it can't be seen.

/** The length of every gesture. */
export const KF_TOTAL = 1100
export const PAUSE_MS = 500

export type Motion = Record<string, Animated.Value | Animated.Value[]>

/** Back to the rest pose at once. It also ends a sequence that is running or still in its pause. */
export function resetMotion(motion: Motion) {
  for (const value of Object.values(motion).flat()) value.setValue(0)
}

const zero = () => new Animated.Value(0)

/** The pause is the timing's own: an `Animated.delay` before it would outlive a reset. */
export const drive = (value: Animated.Value, delay: number, duration: number, easing: EasingFunction, toValue = 1) =>
  Animated.timing(value, { toValue, delay, duration, easing, useNativeDriver: NATIVE_DRIVER, isInteraction: false })

/** `e` is the progress of the gesture. Only `oneLineSequence` uses `c`, for the way back. */
export const createOneLineMotion = () => ({ e: zero(), c: zero() })
export type TimelineMotion = ReturnType<typeof createOneLineMotion>

/** At an even pace: for every icon whose tables are written in ms. */
export const memoSequence = ({ e }: TimelineMotion, pauseMs = PAUSE_MS) => drive(e, pauseMs, KF_TOTAL, Easing.linear)

/** Slowing down, as a wheel that was given a push. */
export const wheelSequence = ({ e }: TimelineMotion, pauseMs = PAUSE_MS) => drive(e, pauseMs, KF_TOTAL, eo)

const ONE_LINE_STEP_MS = 300
const ONE_LINE_HOLD_MS = 500

export const oneLineSequence = ({ e, c }: TimelineMotion, pauseMs = PAUSE_MS) =>
  Animated.sequence([
    drive(e, pauseMs, ONE_LINE_STEP_MS, Easing.quad),
    drive(c, ONE_LINE_HOLD_MS, ONE_LINE_STEP_MS, Easing.quad),
  ])

/** `t` counts the moves made. */
export const createSquaresMotion = () => ({ t: zero() })
export type SquaresMotion = ReturnType<typeof createSquaresMotion>

const SQUARES_MOVE_MS = [150, 200, 150]
const SQUARES_HOLD_MS = 300

export const squaresSequence = ({ t }: SquaresMotion, pauseMs = PAUSE_MS) =>
  Animated.sequence(
    SQUARES_MOVE_MS.map((ms, i) => drive(t, i === 0 ? pauseMs : SQUARES_HOLD_MS, ms, Easing.quad, i + 1)),
  )

type ForEachBar = [Animated.Value, Animated.Value, Animated.Value]
/** How far each bar has fallen, and how far it has risen again. */
export type BarGraphMotion = { desc: ForEachBar; rise: ForEachBar }
export const createBarGraphMotion = (): BarGraphMotion => ({
  desc: [zero(), zero(), zero()],
  rise: [zero(), zero(), zero()],
})

/** The bars fall in another order each time, and rise from left to right. */
export const barGraphSequence = ({ desc, rise }: BarGraphMotion, pauseMs = PAUSE_MS) =>
  Animated.parallel([
    ...draw(desc, desc.length).map((bar, turn) => drive(bar, pauseMs + 55 * turn, 180, Easing.quad)),
    ...rise.map((bar, i) => drive(bar, pauseMs + 800 + 40 * i, 220, Easing.quad)),
  ])

export const createSpinMotion = () => ({ turns: zero() })
export type SpinMotion = ReturnType<typeof createSpinMotion>

const QUICK_MS = 500
const SLOWING_MS = KF_TOTAL - QUICK_MS
/** Nine quick turns, and a tenth that runs out. */
const turnsAt = (ms: number) => 9 * cl(ms / QUICK_MS) + eo((ms - QUICK_MS) / SLOWING_MS)

export const spinSequence = ({ turns }: SpinMotion, pauseMs = PAUSE_MS) =>
  drive(turns, pauseMs, KF_TOTAL, share => turnsAt(share * KF_TOTAL) / 10, 10)

/** `v` is the time into the gesture in ms, for icons that are drawn anew at each frame. */
export const createOutlineMotion = () => ({ v: zero() })
export type OutlineMotion = ReturnType<typeof createOutlineMotion>

export const outlineSequence = ({ v }: OutlineMotion, pauseMs = PAUSE_MS) =>
  Animated.timing(v, {
    toValue: KF_TOTAL,
    delay: pauseMs,
    duration: KF_TOTAL,
    easing: Easing.linear,
    useNativeDriver: false,
    isInteraction: false,
  })
