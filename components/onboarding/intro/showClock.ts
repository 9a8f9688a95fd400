import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing, type EasingFunction } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

// A show is played by one clock, and whatever moves or changes in it is worked out from what the clock says: nothing
// gets out of step when the phone is busy, and a show that ends early leaves no timer behind.

/** The milliseconds since a show began. It begins once, when `isReady`. */
export function useShowClock(lengthMs: number, isReady: boolean) {
  const [clock] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isReady) return
    const run = Animated.timing(clock, {
      toValue: lengthMs,
      duration: lengthMs,
      easing: Easing.linear,
      useNativeDriver: NATIVE_DRIVER,
    })
    run.start()
    return () => run.stop()
  }, [clock, lengthMs, isReady])
  return clock
}

/** What `read` makes of the clock, for what must be drawn anew when it changes. */
export function useClockState<T extends number | boolean>(clock: Animated.Value, read: (ms: number) => T): T {
  const [state, setState] = useState(() => read(0))
  const follow = useEffectEvent((ms: number) => setState(read(ms)))
  useEffect(() => {
    const id = clock.addListener(({ value }) => follow(value))
    return () => clock.removeListener(id)
  }, [clock])
  return state
}

/**
 * A curve over a range, in the form that an animated value's `interpolate` takes: straight lines between `steps` + 1
 * of its points.
 */
export function sampled(from: number, to: number, steps: number, curve: (at: number) => number) {
  const inputRange = Array.from({ length: steps + 1 }, (_, step) => from + ((to - from) * step) / steps)
  return { inputRange, outputRange: inputRange.map(at => curve(at)) }
}

/** What a curve makes of the clock between two moments of a show. Before and after them it stays as it is. */
export const curved = (clock: Animated.Value, from: number, to: number, curve: (ms: number) => number, pointMs = 20) =>
  clock.interpolate({ ...sampled(from, to, Math.ceil((to - from) / pointMs), curve), extrapolate: 'clamp' })

/** Runs from 0 to 1 between two moments of a show, evenly unless a curve is named. */
export const eased = (clock: Animated.Value, at: number, ms: number, easing: EasingFunction = Easing.linear) =>
  curved(clock, at, at + ms, now => easing((now - at) / ms))

/** The other way round, from 1 to 0. */
export const easedOut = (...curve: Parameters<typeof eased>) =>
  eased(...curve).interpolate({ inputRange: [0, 1], outputRange: [1, 0] })

/** The curve of an animation that names none. */
export const EASE = Easing.inOut(Easing.ease)

/** The curve of whatever rises or slides into its place. */
export const OUT_CUBIC = Easing.out(Easing.cubic)
