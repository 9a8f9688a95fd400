import { useSyncExternalStore } from 'react'
import { Easing } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TABLET_MIN_SHORT } from '@/components/kit/scale'
import { windowSize } from '@/device/drawing/windowSize'
import {
  isKeyboardVisible,
  keyboardComesWithFocus,
  keyboardHeight,
  onKeyboardHeight,
} from '@/device/input/focus/keyboard'

/** How whatever makes room for the keyboard moves with it. */
export const KEYBOARD_EASE = Easing.bezier(0.38, 0.7, 0.125, 1)

const INSET_TOLERANCE = 6

let smallestSeen = Number.POSITIVE_INFINITY

/** Some phones report the keyboard with the bottom inset included, some without, some both: without it is meant. */
function effectiveKeyboardHeight(height: number, insetBottom: number): number {
  if (height <= 0) return height
  smallestSeen = Math.min(smallestSeen, height)
  const holdsInset = insetBottom > 0 && Math.abs(height - smallestSeen - insetBottom) <= INSET_TOLERANCE
  return holdsInset ? smallestSeen : height
}

/** The room that a modal window leaves at its bottom for the keyboard. */
export function modalKeyboardHeight(height: number, insetBottom: number): number {
  const effective = effectiveKeyboardHeight(height, insetBottom)
  if (effective <= 0) return effective
  const isWide = windowSize().width >= TABLET_MIN_SHORT
  return effective + insetBottom + (isWide ? Math.max(0, 48 - insetBottom) + 36 : 0)
}

/** The room that a screen leaves at its bottom for the keyboard. */
export function useKeyboardHeight(): number {
  const height = useSyncExternalStore(onKeyboardHeight, keyboardHeight)
  const { bottom } = useSafeAreaInsets()
  return height > 0 ? height + bottom : 0
}

/** When a field that should have brought up the keyboard is asked again, however late the screen was. */
const LATE_BLUR_MS = [1800, 2600]

type Field = { blur: () => void; focus: () => void }

/** Focuses a field anew while its keyboard doesn't come; gives what stops the attempts. */
export function kickAndroidKeyboard(getField: () => Field | null, [firstMs = 0]: number[] = []): () => void {
  const attempt = () => {
    const field = getField()
    if (!field || isKeyboardVisible() || !keyboardComesWithFocus()) return
    field.blur()
    timers.push(setTimeout(() => getField()?.focus(), 16))
  }
  const timers = [Math.max(firstMs, 120), ...LATE_BLUR_MS].map(ms => setTimeout(attempt, ms))
  return () => timers.forEach(clearTimeout)
}
