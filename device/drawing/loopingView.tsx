import { type ReactNode, useEffect, useMemo } from 'react'
import { Animated, Easing, type ViewStyle } from 'react-native'
import { NATIVE_DRIVER } from './animation'

/** How a view stands `at` a share of its round: moved by px, scaled, and turned by degrees. */
export type Pose = { at: number; x: number; y: number; scale: number; turn: number; opacity: number }

export type Round = {
  /** From 0 to 1, in order. */
  poses: readonly Pose[]
  durationMs: number
  /** Before the first round only, during which the view keeps its first pose. */
  delayMs: number
  /** Begins and ends gently. */
  isEased: boolean
}

/** A value that goes from 0 to 1 with each round, and the style that follows it. */
function trackOf({ poses }: Round) {
  const progress = new Animated.Value(0)
  const inputRange = poses.map(({ at }) => at)
  const track = (name: keyof Pose) => progress.interpolate({ inputRange, outputRange: poses.map(pose => pose[name]) })
  const rotate = progress.interpolate({ inputRange, outputRange: poses.map(({ turn }) => `${turn}deg`) })
  const transform = [{ translateX: track('x') }, { translateY: track('y') }, { scale: track('scale') }, { rotate }]
  return { progress, moving: { opacity: track('opacity'), transform } }
}

type Props = { round: Round; style: ViewStyle; children?: ReactNode }

/** A view that goes through the same poses for ever, at no cost to the script. A new `round` starts it anew. */
export function LoopingView({ round, style, children }: Props) {
  // Each round has a value of its own. Where one is set back, dozens of views work out their first pose a second time.
  const { progress, moving } = useMemo(() => trackOf(round), [round])
  useEffect(() => {
    const once = Animated.timing(progress, {
      toValue: 1,
      duration: round.durationMs,
      easing: round.isEased ? Easing.inOut(Easing.quad) : Easing.linear,
      useNativeDriver: NATIVE_DRIVER,
    })
    const loop = Animated.loop(once)
    const wait = setTimeout(() => loop.start(), round.delayMs)
    return () => {
      clearTimeout(wait)
      loop.stop()
    }
  }, [progress, round])
  return <Animated.View style={[style, moving]}>{children}</Animated.View>
}
