import { useEffect, useState } from 'react'
import { Animated, Dimensions, Easing } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { keyboardComesWithFocus, onKeyboardHeight } from '../../device/keyboard'
import { tokenStore } from '../../device/tokenStore'
import { KEYBOARD_EASE, modalKeyboardHeight } from './keyboard'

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

function createKeyboardRoom(setActive: (isActive: boolean) => void) {
  const padding = new Animated.Value(0)
  let isShown = false
  let awaitedAt = 0
  let hideTimer: ReturnType<typeof setTimeout> | undefined
  let giveUpTimer: ReturnType<typeof setTimeout> | undefined

  const move = (toValue: number, duration: number, easing: (t: number) => number) =>
    Animated.timing(padding, { toValue, duration, easing, useNativeDriver: false }).start(({ finished }) => {
      if (finished && toValue === 0 && !isShown) setActive(false)
    })

  const show = (pad: number) => {
    rememberedPad = pad
    saveKbPad(pad)
    const onlyChanged = isShown
    if (!onlyChanged) awaitedAt = Date.now()
    isShown = true
    setActive(true)
    move(pad, 240, onlyChanged ? EASE_OUT : KEYBOARD_EASE)
  }
  const hide = () => {
    isShown = false
    clearTimeout(giveUpTimer)
    move(0, 250, KEYBOARD_EASE)
  }

  return {
    padding,
    follow: (keyboardHeight: number, insetBottom: number) => {
      clearTimeout(hideTimer)
      if (keyboardHeight > 0) show(modalKeyboardHeight(keyboardHeight, insetBottom))
      else if (Date.now() - awaitedAt < RESTLESS_MS) hideTimer = setTimeout(hide, HIDE_DELAY_MS)
      else hide()
    },
    /** Makes room before the keyboard reports itself. */
    expectKeyboard: () => {
      if (isShown || !keyboardComesWithFocus()) return
      awaitedAt = Date.now()
      setActive(true)
      move(rememberedPad || estimateKbPad(), 340, ARRIVE)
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

/** The room that a sheet leaves under its content for the keyboard. It follows every keyboard, also while hidden. */
export function useSheetKeyboard() {
  const { bottom } = useSafeAreaInsets()
  const [isActive, setActive] = useState(false)
  const [room] = useState(() => createKeyboardRoom(setActive))
  useEffect(() => onKeyboardHeight(height => room.follow(height, bottom)), [room, bottom])
  useEffect(() => room.dispose, [room])
  return { isActive, padding: room.padding, expectKeyboard: room.expectKeyboard }
}
