import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { KEYBOARD_EASE, modalKeyboardHeight } from '@/components/kit/fields/keyboard'
import { windowSize } from '@/device/drawing/windowSize'
import { keyboardComesWithFocus, keyboardHeight, onKeyboardHeight } from '@/device/input/focus/keyboard'
import { tokenStore } from '@/device/storage/tokenStore'

const SAVED_PAD = 'last_kb_pad'
const SAVED_HEARD = 'kb_heard_over_sheet'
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

/**
 * The phone tells the app's main window of the keyboard, though a sheet is a window of its own. Some may tell only that
 * one: until a keyboard has been heard of over a sheet, the focus of a field stands for it, and silence means nothing.
 */
let isHeardOverSheets = false

tokenStore.get(SAVED_HEARD).then(
  saved => {
    if (saved) isHeardOverSheets = true
  },
  () => {}, // the next keyboard tells
)

function noteHeard() {
  if (isHeardOverSheets) return
  isHeardOverSheets = true
  tokenStore.set(SAVED_HEARD, '1').catch(() => {})
}

function saveKbPad(pad: number) {
  const rounded = Math.round(pad)
  if (Math.abs(rounded - savedPad) < 6) return
  savedPad = rounded
  tokenStore.set(SAVED_PAD, String(rounded)).catch(() => {})
}

/** How much of the window the first keyboard is taken to cover; more where none may ever correct it. */
const GUESS = 0.3
const SAFE_GUESS = 0.4
const estimateKbPad = (share: number) => Math.round(windowSize().height * share)

function createKeyboardRoom() {
  const padding = new Animated.Value(0)
  let isShown = false
  let isAwaited = false
  let focusedFields = 0
  let awaitedAt = 0
  let hideTimer: ReturnType<typeof setTimeout> | undefined
  let giveUpTimer: ReturnType<typeof setTimeout> | undefined
  let blurTimer: ReturnType<typeof setTimeout> | undefined

  const move = (toValue: number, duration: number, easing: (t: number) => number) =>
    Animated.timing(padding, { toValue, duration, easing, useNativeDriver: false }).start()

  const isNeeded = () => isShown || isAwaited || (focusedFields > 0 && !isHeardOverSheets)
  const make = (gapChange: number, guess: number) =>
    move((rememberedPad || estimateKbPad(guess)) + gapChange, 340, ARRIVE)
  const giveBack = (duration: number, easing: (t: number) => number) => {
    if (!isNeeded()) move(0, duration, easing)
  }

  const show = (pad: number, gapChange: number) => {
    rememberedPad = pad
    saveKbPad(pad)
    const onlyChanged = isShown
    if (!onlyChanged) {
      awaitedAt = Date.now()
      if (focusedFields > 0) noteHeard()
    }
    isShown = true
    move(pad + gapChange, 240, onlyChanged ? EASE_OUT : KEYBOARD_EASE)
  }
  const hide = () => {
    isShown = false
    isAwaited = false
    clearTimeout(giveUpTimer)
    giveBack(250, KEYBOARD_EASE)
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
      isAwaited = true
      make(gapChange, GUESS)
      clearTimeout(giveUpTimer)
      giveUpTimer = setTimeout(() => {
        isAwaited = false
        giveBack(220, EASE_OUT)
      }, GIVE_UP_MS)
    },
    hold: (gapChange: number) => {
      focusedFields++
      if (!isShown && !isHeardOverSheets && keyboardComesWithFocus()) make(gapChange, SAFE_GUESS)
      return () => {
        focusedFields--
        // The focus may only move on to the next field, or be taken anew.
        clearTimeout(blurTimer)
        blurTimer = setTimeout(() => giveBack(250, KEYBOARD_EASE), HIDE_DELAY_MS)
      }
    },
    dispose: () => {
      for (const timer of [hideTimer, giveUpTimer, blurTimer]) clearTimeout(timer)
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
  useEffect(() => {
    const follow = (height: number) => room.follow(height, bottom, gapChange)
    // It stays up when the focus comes from a field below this sheet, and then says nothing.
    if (keyboardHeight() > 0) follow(keyboardHeight())
    return onKeyboardHeight(follow)
  }, [room, bottom, gapChange])
  useEffect(() => room.dispose, [room])
  return {
    padding: room.padding,
    /** Makes the room before the keyboard reports itself. */
    expectKeyboard: () => room.expect(gapChange),
    /** For as long as a field has the focus; gives what ends that. */
    holdRoom: () => room.hold(gapChange),
  }
}
