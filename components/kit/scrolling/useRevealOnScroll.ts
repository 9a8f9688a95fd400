/*
 * Keeps a count of items to draw and raises it by a step, after a delay, when a scroll comes near
 * the end; a minimum can lift it at once.
 */
import { useRef, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

/** Lets a long list draw a few items more each time it is scrolled near its end. */
export function useRevealOnScroll(
  total: number,
  step = 20,
  delayMs = 400,
  minimum = 0,
  distancePx = 300,
  initial = step,
) {
  const atLeast = Math.min(total, minimum)
  // May exceed `total`: a list of 5 still starts at 20.
  const [visibleCount, setVisibleCount] = useState(initial)
  const [loadingMore, setLoadingMore] = useState(false)
  // Scroll events can come before the next render, where `loadingMore` would still be the old
  // value.
  const isPending = useRef(false)
  // Set while rendering, so the smaller count is never painted; it ends once the count reaches
  // `atLeast`.
  if (visibleCount < atLeast) setVisibleCount(atLeast)

  const setPending = (pending: boolean) => {
    isPending.current = pending
    setLoadingMore(pending)
  }
  return {
    visibleCount,
    loadingMore,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentSize, contentOffset, layoutMeasurement } = nativeEvent
      const below = contentSize.height - contentOffset.y - layoutMeasurement.height
      if (isPending.current || visibleCount >= total || below > distancePx) return
      setPending(true)
      setTimeout(() => {
        setPending(false)
        setVisibleCount(count => Math.min(total, count + step))
      }, delayMs)
    },
    reset: () => {
      setPending(false)
      setVisibleCount(initial)
    },
  }
}
