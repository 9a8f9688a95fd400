import { useEffect, useState } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { recogniseTap } from '@/device/input/touch/gestures'
import { wasBlindPress } from '@/stores/notices/blindPress'

/** The button's own press gets this long to come first. */
const LATE_MS = 90

type Button = { onPress: () => void; disabled: boolean }
type Touch = { fired: boolean }

function createReliableTap() {
  let button: Button | null = null
  /** The latest touch, shared by the three roads. */
  let touch: Touch = { fired: false }
  // Gesture callbacks are copied for another thread, with the variables they use: only what lies in an object is shared.
  const recogniser: { touch: Touch | null } = { touch: null }
  let felt: { touch: Touch; x: number; y: number; at: number } | null = null

  /** A road that has already seen the latest touch is seeing a new one; the other road then joins it. */
  const begin = (seen?: Touch | null) => {
    if (seen === touch) touch = { fired: false }
    return touch
  }
  const fire = (of: Touch) => {
    if (of.fired || !button || button.disabled) return
    of.fired = true
    button.onPress()
  }
  const fireLate = (of: Touch) => {
    if (!button?.disabled && !wasBlindPress()) setTimeout(() => fire(of), LATE_MS)
  }

  return {
    follow: (latest: Button) => {
      button = latest
    },
    tap: {
      gesture: recogniseTap({
        onBegin: () => {
          recogniser.touch = begin(recogniser.touch)
        },
        onEnd: isTap => {
          if (isTap && recogniser.touch) fireLate(recogniser.touch)
        },
      }),
      onTouchStart: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        felt = { touch: begin(felt?.touch), x: pageX, y: pageY, at: Date.now() }
      },
      onTouchEnd: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
        if (!felt) return
        const isTap = Math.hypot(pageX - felt.x, pageY - felt.y) <= 10 && Date.now() - felt.at <= 600
        if (isTap) fireLate(felt.touch)
      },
      onPress: () => {
        const pressed = touch
        // A key or a screen reader presses without a touch, and must find one that hasn't fired.
        touch = { fired: false }
        fire(pressed)
      },
    },
  }
}

/**
 * A tap that is neither lost nor counted twice. Phones drop a button's own press now and then, so the touch is also
 * watched by a recogniser and in its raw form; whichever comes first fires.
 */
export function useReliableTap(onPress: () => void, disabled: boolean) {
  const [{ follow, tap }] = useState(createReliableTap)
  useEffect(() => follow({ onPress, disabled }))
  return tap
}
