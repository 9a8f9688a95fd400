import { useEffect, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { spring, timing } from '@/components/kit/motion/animations'
import { useLater } from '@/components/kit/motion/useLater'
import { flyOut, HOLD_MS, POP_AFTER_MS, popIn } from './reactionMotion'

/** It draws breath before it swells out of sight. */
const exitScaleAt = (t: number) =>
  t <= 0.3 ? 1 - 0.2 * Math.sin(((Math.PI / 2) * t) / 0.3) : 0.8 + 0.9 * ((t - 0.3) / 0.7) ** 2
const EXIT_STEPS = Array.from({ length: 21 }, (_, i) => i / 20)
const EXIT_CURVE = { inputRange: EXIT_STEPS, outputRange: EXIT_STEPS.map(exitScaleAt) }

function likeValues() {
  const exit = new Animated.Value(0)
  return {
    buttonScale: new Animated.Value(1),
    scale: new Animated.Value(0),
    opacity: new Animated.Value(1),
    exit,
    exitScale: exit.interpolate(EXIT_CURVE),
  }
}

/** Celebrates a reaction: its button bounces, and `LikeHeartOverlay` shows it large for a moment. */
export function useLikeHeart() {
  const [{ buttonScale, scale, opacity, exit, exitScale }] = useState(likeValues)
  const [shown, setShown] = useState<{ emoji: string | null } | null>(null)
  const later = useLater()
  const running = useRef<Animated.CompositeAnimation>(undefined)
  useEffect(() => () => running.current?.stop(), [])

  const run = (animation: Animated.CompositeAnimation, then: () => void) => {
    running.current = animation
    animation.start(({ finished }) => finished && then())
  }
  const leave = () => run(flyOut(exit, opacity), () => setShown(null))
  const pop = (emoji: string | null) => {
    scale.setValue(0)
    exit.setValue(0)
    opacity.setValue(1)
    setShown({ emoji })
    run(popIn(scale), () => later(HOLD_MS, leave))
  }

  /** Without an emoji the drawn heart is shown. A reaction that is taken back only bounces the button. */
  const press = (isOn: boolean, emoji: string | null = null) => {
    buttonScale.setValue(1)
    Animated.sequence([timing(buttonScale, 1.3, 90), spring(buttonScale, 1, { speed: 20, bounciness: 14 })]).start()
    running.current?.stop()
    setShown(null)
    // Takes the place of an earlier press's wait in either case.
    later(POP_AFTER_MS, () => isOn && pop(emoji))
  }

  return { buttonScale, press, overlay: { visible: !!shown, emoji: shown?.emoji ?? null, scale, opacity, exitScale } }
}

export type LikeHeart = ReturnType<typeof useLikeHeart>
