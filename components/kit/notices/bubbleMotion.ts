import { useState } from 'react'
import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

type Step = { ms: number; x: number; y: number }

/** How a balloon wobbles in, and how it leaves into its tail: scales across and up, and the time to reach them. */
const JELLY: Step[] = [
  { ms: 240, x: 1.15, y: 0.85 },
  { ms: 120, x: 0.9, y: 1.1 },
  { ms: 120, x: 1.05, y: 0.95 },
  { ms: 120, x: 1, y: 1 },
]
const EXIT_STEPS: Step[] = [
  { ms: 120, x: 1.05, y: 0.95 },
  { ms: 120, x: 0.9, y: 1.1 },
  { ms: 120, x: 1.15, y: 0.85 },
  { ms: 240, x: 0.2, y: 0.2 },
]
export const JELLY_MS = 600

const SMALL = 0.2
const EASE = Easing.bezier(0.25, 0.1, 0.25, 1)

const ease = (value: Animated.Value, toValue: number, duration: number, delay = 0) =>
  Animated.timing(value, { toValue, duration, delay, easing: EASE, useNativeDriver: NATIVE_DRIVER })

function createBubbleMotion() {
  const sx = new Animated.Value(SMALL)
  const sy = new Animated.Value(SMALL)
  const op = new Animated.Value(0)
  let isLeaving = false

  const wobble = (steps: Step[]) => [
    Animated.sequence(steps.map(({ x, ms }) => ease(sx, x, ms))),
    Animated.sequence(steps.map(({ y, ms }) => ease(sy, y, ms))),
  ]
  const stop = () => {
    for (const value of [sx, sy, op]) value.stopAnimation()
  }
  const reset = () => {
    isLeaving = false
    stop()
    sx.setValue(SMALL)
    sy.setValue(SMALL)
    op.setValue(0)
  }
  return {
    sx,
    sy,
    op,
    stop,
    reset,
    playIn: () => {
      reset()
      Animated.parallel([...wobble(JELLY), ease(op, 1, 240)]).start()
    },
    /** Tells when the balloon has gone, unless it was called back on its way. */
    playOut: (onGone?: () => void) => {
      if (isLeaving) return
      isLeaving = true
      stop()
      Animated.parallel([...wobble(EXIT_STEPS), ease(op, 0, 240, 360)]).start(({ finished }) => {
        if (!finished) return
        isLeaving = false
        onGone?.()
      })
    },
  }
}

/** The scales and the opacity of a balloon that wobbles like jelly as it comes and goes. */
export const useBubbleMotion = () => useState(createBubbleMotion)[0]
