/*
 * Measures the list's top every 250 ms, while cards are coming and the screen is active, and
 * shares its place through the photo run store.
 */
import { type RefObject, useEffect } from 'react'
import type { View } from 'react-native'
import { useScreenActive } from '@/components/kit/screens/active'
import { windowSize } from '@/device/drawing/windowSize'
import { placeInWindow, usePhotoRun } from '@/stores/home/photoRun'

const LOOK_MS = 250

/** Lets new cards wait while those beneath their place are being read: `top` is where they come. */
export function useListPlace(top: RefObject<View | null>, areComing: boolean) {
  const isActive = useScreenActive()
  useEffect(() => {
    if (!areComing || !isActive) return
    const look = () =>
      top.current?.measureInWindow((_x, y) => {
        // A share of the window's height: 400 of 800 gives 0.5, and a top scrolled out above gives
        // a negative number.
        const place = placeInWindow(y / windowSize().height)
        // Written only on a change, so subscribers aren't woken at each look.
        if (place !== usePhotoRun.getState().place) usePhotoRun.setState({ place })
      })
    look()
    const timer = setInterval(look, LOOK_MS)
    return () => {
      clearInterval(timer)
      usePhotoRun.setState({ place: 'ahead' })
    }
  }, [top, areComing, isActive])
}
