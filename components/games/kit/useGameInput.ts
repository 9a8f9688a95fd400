/*
 * Holds the text of a game's input bar, with a ref to focus it and a sideways offset that shakes
 * it.
 */
import { useRef, useState } from 'react'
import { Animated, Easing, type TextInput } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { warningHaptic } from '@/device/system/haptics'

/**
 * The swings shrink and end at 0, which leaves the bar in its place after 7 × 55 = 385 ms.
 */
const SHAKE_PX = [-12, 12, -9, 9, -5, 5, 0]
const SHAKE_STEP = { duration: 55, easing: Easing.linear, useNativeDriver: NATIVE_DRIVER }

/** What is typed into a `GameInputBar`, and its moves. */
export function useGameInput() {
  const [typed, setTyped]: [string, (text: string) => void] = useState('')
  const field = useRef<TextInput>(null)
  // Created once and kept across redraws, so a running shake is not cut off.
  const [offset] = useState(() => new Animated.Value(0))
  return {
    typed,
    setTyped,
    field,
    offset,
    focus: () => field.current?.focus(),
    /** Says no to what was typed. */
    shake: () => {
      warningHaptic()
      Animated.sequence(SHAKE_PX.map(toValue => Animated.timing(offset, { toValue, ...SHAKE_STEP }))).start()
    },
  }
}
