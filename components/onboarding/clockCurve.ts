/**
 * A curve over a range of a clock, in the form that an animated value's `interpolate` takes: straight lines between
 * `steps` + 1 of its points. The curve is asked with what the clock shows.
 */
export function sampled(from: number, to: number, steps: number, curve: (at: number) => number) {
  const inputRange = Array.from({ length: steps + 1 }, (_, step) => from + ((to - from) * step) / steps)
  return { inputRange, outputRange: inputRange.map(at => curve(at)) }
}
