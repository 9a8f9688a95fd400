import { NavigationContext } from 'expo-router/react-navigation'
import { type RefObject, use, useEffect, useState, useSyncExternalStore } from 'react'
import { AppState, type View } from 'react-native'
import { watchOnScreen } from '@/device/drawing/onScreen'
import { useIsBehindSplash } from './AfterSplash'

const subscribeAppState = (onChange: () => void) => {
  const subscription = AppState.addEventListener('change', onChange)
  return () => subscription.remove()
}
const isAppActive = () => AppState.currentState === 'active'

/** Whether the app is in front. */
export const useAppActive = () => useSyncExternalStore(subscribeAppState, isAppActive)

/** Whether the screen around the caller is in front. What stands outside of all screens counts as one. */
export function useScreenFocused() {
  const navigation = use(NavigationContext)
  const isBehindSplash = useIsBehindSplash()
  const isFocused = useSyncExternalStore(
    onChange => {
      const stops = [navigation?.addListener('focus', onChange), navigation?.addListener('blur', onChange)]
      return () => {
        for (const stop of stops) stop?.()
      }
    },
    () => navigation?.isFocused() ?? true,
  )
  return isFocused && !isBehindSplash
}

/** Whether the app and the screen around the caller are in front. */
export function useScreenActive() {
  const isFocused = useScreenFocused()
  return useAppActive() && isFocused
}

/** Whether a view lies within the window: what was scrolled away need not move. */
export function useOnScreen(view: RefObject<View | null>, leastShare?: number) {
  const isScreenActive = useScreenActive()
  const [isOnScreen, setIsOnScreen] = useState(true)
  useEffect(
    () => (isScreenActive && view.current ? watchOnScreen(view.current, setIsOnScreen, leastShare) : undefined),
    [view, isScreenActive, leastShare],
  )
  return isOnScreen
}
