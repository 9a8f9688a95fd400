import { type RefObject, useEffect, useEffectEvent, useState } from 'react'
import type { View } from 'react-native'
import { useScreenFocused } from '@/components/kit/screens/active'
import { registerAutoplay } from './autoplay'

/** A player that never says that it plays is shown all the same. */
const SHOW_AFTER_MS = 900

/** Whether the video in a view is the one on screen that may play. */
export function useAutoplay(ref: RefObject<View | null>, group?: string, order?: number): boolean {
  const [isLive, setLive] = useState(false)
  const isFocused = useScreenFocused()
  const enabled = useEffectEvent(() => isFocused)
  useEffect(() => {
    const unregister = registerAutoplay({ ref, enabled: () => enabled(), onChange: setLive, group, order })
    return () => {
      unregister()
      setLive(false)
    }
  }, [ref, group, order])
  return isLive
}

/** Keeps a player, which is black at first, invisible above its still until `show` tells that it plays. */
export function useShownOncePlaying() {
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setShown(true), SHOW_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])
  return { liveStyle: { opacity: isShown ? 1 : 0 }, show: () => setShown(true) }
}
