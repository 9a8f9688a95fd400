/*
 * Holds the splash until a route is accepted, the first screen has arrived and the caller allows
 * it, then fades the splash out and marks the app as revealed. Both waits have a time limit, so
 * neither a silent navigator nor a stalled animation can keep the splash up.
 */
import { useEffect, useState } from 'react'
import { Animated, AppState, Easing } from 'react-native'
import { splashReveal } from '@/components/kit/liquid/bottle/VeluSplash'
import { NATIVE_DRIVER, SCREENS_SLIDE } from '@/device/drawing/animation'
import { useAppReadyStore } from '@/stores/app/appReady'
import { useSplashStore } from '@/stores/app/splash'

const ARRIVAL_AT_THE_LATEST_MS = 900
const REVEAL_MS = 380
const REVEAL_AT_THE_LATEST_MS = 1280
/** An animation that began in the background may never end. */
const AFTER_RETURN_MS = 300

function reveal() {
  const end = () => {
    clearTimeout(atTheLatest)
    clearTimeout(afterReturn)
    returns.remove()
    // Setting the value stops a fade that is still running. Its callback then gets `finished` as
    // false and doesn't come in here a second time.
    splashReveal.setValue(1)
    useSplashStore.getState().hide()
    useAppReadyStore.getState().setRevealed()
  }
  let afterReturn: ReturnType<typeof setTimeout> | undefined
  const atTheLatest = setTimeout(end, REVEAL_AT_THE_LATEST_MS)
  const returns = AppState.addEventListener('change', state => {
    // `??=` keeps the first timer, so going away and coming back again doesn't put off the end.
    if (state === 'active') afterReturn ??= setTimeout(end, AFTER_RETURN_MS)
  })
  useSplashStore.getState().release()
  const fade = { toValue: 1, duration: REVEAL_MS, easing: Easing.out(Easing.cubic), useNativeDriver: NATIVE_DRIVER }
  Animated.timing(splashReveal, fade).start(({ finished }) => finished && end())
}

/** Lets the splash give way when it may and the first screen stands. Gives what the navigator calls when a screen has arrived. */
export function useReveal(isRouted: boolean, mayGo: boolean): () => void {
  // Where screens don't slide there is no arrival to wait for, so it counts as done from the
  // start.
  const [hasArrived, setArrived] = useState(!SCREENS_SLIDE)
  useEffect(() => {
    if (!isRouted) return
    const timer = setTimeout(() => setArrived(true), ARRIVAL_AT_THE_LATEST_MS)
    return () => clearTimeout(timer)
  }, [isRouted])
  useEffect(() => {
    if (isRouted && hasArrived && mayGo) reveal()
  }, [isRouted, hasArrived, mayGo])
  return () => {
    // An arrival reported before a route was accepted is dropped: that screen may yet be replaced.
    if (isRouted) setArrived(true)
  }
}
