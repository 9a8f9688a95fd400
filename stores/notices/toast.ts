import { useEffect } from 'react'
import { Animated, Easing } from 'react-native'
import { createStore } from 'zustand/vanilla'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { splitTwoSentences } from '@/domain/korean/lineBreaks'

const TOAST_MS = 2400
/** For a toast of two lines, or one that must not be missed. */
export const LONG_TOAST_MS = 3600
const STAY_ON_LEAVE_MS = 800

type ToastVariant = 'success' | 'error' | 'info'
type ToastMessage = { message: string; variant: ToastVariant }

/** The one current toast. */
const toasts = createStore<{ toast: ToastMessage | null }>(() => ({ toast: null }))
/** How many sheets are open, and how many of them draw the toast themselves. */
const sheets = createStore(() => ({ open: 0, pills: 0 }))

/** 0 while hidden, 1 while fully shown. */
export const toastProgress = new Animated.Value(0)

let generation = 0
let shownAt = 0
let hideTimer: ReturnType<typeof setTimeout> | undefined

const fade = (toValue: number, duration: number, easing: (t: number) => number) =>
  Animated.timing(toastProgress, { toValue, duration, easing, useNativeDriver: NATIVE_DRIVER })

/** A newer toast or dismissal raises the generation, so an old fade never clears what replaced it. */
const fadeOut = (duration: number) => {
  const fading = generation
  fade(0, duration, Easing.in(Easing.cubic)).start(() => {
    if (fading === generation) toasts.setState({ toast: null })
  })
}

/** Shows a short notice in place of the current one. */
export function showToast(message: string, variant: ToastVariant = 'success', durationMs = TOAST_MS) {
  clearTimeout(hideTimer)
  generation++
  shownAt = Date.now()
  toasts.setState({ toast: { message: splitTwoSentences(message), variant } })
  toastProgress.setValue(0)
  fade(1, 220, Easing.out(Easing.cubic)).start()
  hideTimer = setTimeout(() => fadeOut(180), durationMs)
}

export function dismissToast() {
  if (!getToast()) return
  clearTimeout(hideTimer)
  generation++
  fadeOut(120)
}

/** For a change of screen: a toast that a closing screen has just shown stays on the one beneath. */
export function dismissToastOnLeave() {
  if (Date.now() - shownAt >= STAY_ON_LEAVE_MS) dismissToast()
}

export const getToast = () => toasts.getState().toast
export const subscribeToast = (listener: () => void) => toasts.subscribe(listener)

const count = (key: 'open' | 'pills', by: 1 | -1) =>
  sheets.setState(counts => ({ ...counts, [key]: Math.max(0, counts[key] + by) }))

export const markSheetOpen = () => count('open', 1)
export const markSheetClosed = () => count('open', -1)
export const getSheetOpenCount = () => sheets.getState().open
export const getSheetPillCount = () => sheets.getState().pills
export const subscribeSheetOpen = (listener: () => void) => sheets.subscribe(listener)

/** Tells that a sheet draws the toast itself; gives the function that takes it back. */
export const registerSheetPill = () => {
  count('pills', 1)
  return () => count('pills', -1)
}

/** Makes the calling sheet or window count as open while it is visible. */
export function useToastHost(visible: boolean) {
  useEffect(() => {
    if (!visible) return
    markSheetOpen()
    return markSheetClosed
  }, [visible])
}
