import type { Animated } from 'react-native'
import { eio } from '@/components/icons/eases'
import { KF_TOTAL, type TimelineMotion } from '@/components/icons/motions'

// The phone's animation thread knows only straight lines between points. So the icons of this folder turn their
// curves into tables when they are drawn, and no script runs while they play.

const KF_STEP = 16

/** Straight lines between the points, and level beyond them. */
export const through = (
  value: Animated.Value | Animated.AnimatedInterpolation<number>,
  inputRange: number[],
  outputRange: number[] | string[],
) => value.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })

/** Makes a list rise strictly, so that keyframes may name a time twice. */
function strict(list: number[]) {
  let last = Number.NEGATIVE_INFINITY
  return list.map(entry => {
    last = entry > last ? entry : last + 0.0005
    return last
  })
}

/** Keyframes at times in ms. */
export const tms = ({ e }: TimelineMotion, times: number[], outputs: number[] | string[]) =>
  through(e, strict(times.map(ms => ms / KF_TOTAL)), outputs)

type Curve = (ms: number) => number

const sampleTimes = (stepMs: number) => [
  ...Array.from({ length: Math.ceil(KF_TOTAL / stepMs) }, (_, i) => i * stepMs),
  KF_TOTAL,
]

/** Follows a curve through the gesture. */
export function bake(motion: TimelineMotion, curve: Curve, stepMs = KF_STEP) {
  const times = sampleTimes(stepMs)
  return tms(motion, times, times.map(curve))
}

/** Follows a curve of degrees. */
export function bakeDeg(motion: TimelineMotion, curve: Curve, stepMs = KF_STEP) {
  const times = sampleTimes(stepMs)
  const angles = times.map(ms => `${curve(ms).toFixed(2)}deg`)
  return tms(motion, times, angles)
}

/** The transform of whole turns that take the whole gesture, slow at both ends. */
export const turning = (motion: TimelineMotion, turns: number) => [
  { rotate: bakeDeg(motion, ms => 360 * turns * eio(ms / KF_TOTAL)) },
]

/** From one time to another, in ms. */
export type Span = [from: number, to: number]

/** The transforms with which a level bar is taken up from left to right and drawn again the same way, as by a pen. */
export function rewritten(motion: TimelineMotion, length: number, erase: Span, write: Span) {
  const times = [0, ...erase, ...write, KF_TOTAL]
  return [
    { translateX: tms(motion, times, [0, 0, length / 2, -length / 2, 0, 0]) },
    { scaleX: tms(motion, times, [1, 1, 0, 0, 1, 1]) },
  ]
}

/** The transforms with which a level bar grows out of its left end. */
export const written = (motion: TimelineMotion, length: number, write: Span) => [
  { translateX: tms(motion, write, [-length / 2, 0]) },
  { scaleX: tms(motion, write, [0, 1]) },
]
