/*
 * Plays the poses of a round as an endless browser animation on the view's element, begun anew
 * whenever `round` is another object, even one with equal values.
 */
import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type * as phone from './loopingView'

const QUAD_IN_OUT = 'cubic-bezier(0.455, 0.03, 0.515, 0.955)'

// `Animated` would run on the page's own thread. The browser's own animations go on beside it.
export const LoopingView: typeof phone.LoopingView = ({ round, style, children }) => {
  const view = useRef<View>(null)
  // Runs before the browser paints, so the view is not seen without its first pose.
  useLayoutEffect(() => {
    if (!(view.current instanceof HTMLElement)) return
    const keyframes = round.poses.map(({ at, x, y, scale, turn, opacity }) => ({
      offset: at,
      transform: `translate(${x}px, ${y}px) scale(${scale}) rotate(${turn}deg)`,
      opacity,
    }))
    // The delay counts once, before the first iteration, and `backwards` shows the first pose
    // meanwhile. The easing bends the round as a whole, not each stretch between two poses.
    const animation = view.current.animate(keyframes, {
      duration: round.durationMs,
      delay: round.delayMs,
      easing: round.isEased ? QUAD_IN_OUT : 'linear',
      iterations: Number.POSITIVE_INFINITY,
      fill: 'backwards',
    })
    return () => animation.cancel()
  }, [round])
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  )
}
