import { useEffect, useState } from 'react'
import { Animated, Dimensions, Easing } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { KEYBOARD_EASE, modalKeyboardHeight } from '@/components/kit/fields/keyboard'
import { keyboardComesWithFocus, onKeyboardHeight } from '@/device/input/focus/keyboard'
import { tokenStore } from '@/device/storage/tokenStore'

const SAVED_PAD = 'last_kb_pad'
/** A keyboard that hides this soon after it came, or was awaited, is often back at once. */
const RESTLESS_MS = 2000
const HIDE_DELAY_MS = 450
const GIVE_UP_MS = 4500

const EASE_OUT = Easing.out(Easing.cubic)
const ARRIVE = Easing.bezier(0.22, 1, 0.36, 1)

/** The room that the last keyboard took: known to all sheets, and to the next run. */
let rememberedPad = 0
let savedPad = 0

tokenStore.get(SAVED_PAD).then(
  saved => {
    const pad = Number(saved)
    if (pad > 0 && !rememberedPad) rememberedPad = pad
  },
  () => {}, // the first keyboard is guessed instead
)

function saveKbPad(pad: number) {
  const rounded = Math.round(pad)
  if (Math.abs(rounded - savedPad) < 6) return
  savedPad = rounded
  tokenStore.set(SAVED_PAD, String(rounded)).catch(() => {})
}

const estimateKbPad = () => Math.round(Dimensions.get('window').height * 0.3)

function createKeyboardRoom() {
  const padding = new Animated.Value(0)
  let isShown = false
  let awaitedAt = 0
  let hideTimer: ReturnType<typeof setTimeout> | undefined
  let giveUpTimer: ReturnType<typeof setTimeout> | undefined

  const move = (toValue: number, duration: number, easing: (t: number) => number) =>
    Animated.timing(padding, { toValue, duration, easing, useNativeDriver: false }).start()

  const show = (pad: number, gapChange: number) => {
    rememberedPad = pad
    saveKbPad(pad)
    const onlyChanged = isShown
    if (!onlyChanged) awaitedAt = Date.now()
    isShown = true
    move(pad + gapChange, 240, onlyChanged ? EASE_OUT : KEYBOARD_EASE)
  }
  const hide = () => {
    isShown = false
    clearTimeout(giveUpTimer)
    move(0, 250, KEYBOARD_EASE)
  }

  return {
    padding,
    follow: (keyboardHeight: number, insetBottom: number, gapChange: number) => {
      clearTimeout(hideTimer)
      if (keyboardHeight > 0) show(modalKeyboardHeight(keyboardHeight, insetBottom), gapChange)
      else if (Date.now() - awaitedAt < RESTLESS_MS) hideTimer = setTimeout(hide, HIDE_DELAY_MS)
      else hide()
    },
    expect: (gapChange: number) => {
      if (isShown || !keyboardComesWithFocus()) return
      awaitedAt = Date.now()
      move((rememberedPad || estimateKbPad()) + gapChange, 340, ARRIVE)
      clearTimeout(giveUpTimer)
      giveUpTimer = setTimeout(() => {
        if (!isShown) move(0, 220, EASE_OUT)
      }, GIVE_UP_MS)
    },
    dispose: () => {
      clearTimeout(hideTimer)
      clearTimeout(giveUpTimer)
    },
  }
}

/**
 * The room that a sheet makes for the keyboard, which it follows also while hidden. `gapChange` is how much wider the
 * space under its content is meant to be above a keyboard: it changes with the keyboard's own movement, never at once.
 */
export function useSheetKeyboard(gapChange: number) {
  const { bottom } = useSafeAreaInsets()
  const [room] = useState(createKeyboardRoom)
  useEffect(() => onKeyboardHeight(height => room.follow(height, bottom, gapChange)), [room, bottom, gapChange])
  useEffect(() => room.dispose, [room])
  return {
    padding: room.padding,
    /** Makes the room before the keyboard reports itself. */
    expectKeyboard: () => room.expect(gapChange),
  }
}
