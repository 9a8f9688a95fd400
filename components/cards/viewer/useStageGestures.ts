/*
 * Turns touches on a card into calls on its spread and into a zoom between 0.8 and 1. Taps come in
 * through tap, while the pan handlers take swipes and pinches and tell them apart by the fingers
 * down when the gesture is granted. The animated zoom is what can be drawn, and the scale ref
 * holds the number to reckon with.
 */
import { useLayoutEffect, useRef, useState } from 'react'
import { Animated, Easing, type GestureResponderEvent, type PanResponderGestureState } from 'react-native'
import { timing } from '@/components/kit/motion/animations'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { useLater } from '@/components/kit/motion/useLater'
import { fingersOf } from '@/components/media/fingers'
import { clamp } from '@/domain/math/clamp'
import type { Spread } from './useSpread'

export const MIN_ZOOM = 0.8
const DOUBLE_TAP_MS = 280
const SWIPE_FROM_PX = 10
/** A swipe counts as far as it would get in this time. */
const FLING_MS = 250
const TURNS_PAGE_AT = 0.3

type Options = { spread: Spread; pageWidth: number; preview: boolean; canPinch: boolean }

/** What fingers do to a card: a tap opens or closes it, a swipe slides its pages, a double tap or a pinch zooms. */
export function useStageGestures(options: Options) {
  // The pan handlers are made once and the tap timer fires later, so both would otherwise see the
  // options of an old render.
  const latest = useRef(options)
  useLayoutEffect(() => {
    latest.current = options
  })
  const [zoom] = useState(() => new Animated.Value(1))
  const [isZoomedOut, setZoomedOut] = useState(false)
  const scale = useRef(1)
  const isTapPending = useRef(false)
  const later = useLater()

  function zoomTo(target: number) {
    scale.current = target
    setZoomedOut(target < 1)
    timing(zoom, target, 240, Easing.out(Easing.cubic)).start()
  }
  const toggleZoom = () => zoomTo(scale.current < 1 ? 1 : MIN_ZOOM)

  function tap() {
    if (options.preview) return void options.spread.toggle()
    // A second tap within 280 ms clears the flag and zooms; the timer then finds it false and
    // leaves the card as it is.
    isTapPending.current = !isTapPending.current
    if (!isTapPending.current) return toggleZoom()
    later(DOUBLE_TAP_MS, () => {
      if (isTapPending.current) latest.current.spread.toggle()
      isTapPending.current = false
    })
  }

  const [panHandlers] = useState(() => {
    let pinch: { distance: number; scale: number } | null = null
    // A finger moving left gives positive pages. At width 300 and scale 0.8, -120 px is 120 / 240,
    // half a page.
    const pagesOf = (px: number) => -px / (latest.current.pageWidth * scale.current)
    const end = (_: GestureResponderEvent, { dx, vx }: PanResponderGestureState) => {
      if (pinch) return zoomTo(scale.current < (MIN_ZOOM + 1) / 2 ? MIN_ZOOM : 1)
      const { spread } = latest.current
      // With dx -30 and vx -0.4 the swipe counts as -130 px, 0.43 of a 300 px page, and goes on.
      // Below 0.3 the present page slides back.
      const pages = pagesOf(dx + vx * FLING_MS)
      spread.slideTo(spread.page + (Math.abs(pages) > TURNS_PAGE_AT ? Math.sign(pages) : 0))
    }
    return swipeHandlers({
      onMoveShouldSetPanResponderCapture: (event, { dx, dy }) => {
        const { spread, canPinch } = latest.current
        if (fingersOf(event).count === 2) return canPinch
        // Mostly vertical movement is left to the scrolling pages.
        return spread.isOpen && Math.abs(dx) > SWIPE_FROM_PX && Math.abs(dx) > Math.abs(dy)
      },
      onPanResponderGrant: event => {
        const { count, distance } = fingersOf(event)
        // A distance of 0 would later be divided by, so it starts no pinch.
        pinch = count === 2 && distance > 0 ? { distance, scale: scale.current } : null
      },
      onPanResponderMove: (event, { dx }) => {
        if (!pinch) return latest.current.spread.drag(pagesOf(dx))
        const { count, distance } = fingersOf(event)
        // With one finger lifted the pinch holds its scale and doesn't become a drag.
        if (count < 2) return
        scale.current = clamp((pinch.scale * distance) / pinch.distance, MIN_ZOOM, 1)
        zoom.setValue(scale.current)
      },
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    })
  })

  return { zoom, isZoomedOut, toggleZoom, tap, panHandlers }
}
