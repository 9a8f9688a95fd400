/*
 * Keeps where a photo lies behind the crop square and moves it by fingers or by steps. The
 * placement in the ref is what counts: changes are worked out from it, and the animated values
 * only follow it to the screen without a render. Moves pass through `place`, which bounds them,
 * and a release springs a photo that was pinched too small back to zoom 1.
 */
import { useRef, useState } from 'react'
import { Animated, type GestureResponderEvent } from 'react-native'
import { followFingers } from '@/components/media/fingers'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import type { Photo } from '@/device/media/photo'
import { clamp } from '@/domain/math/clamp'
import { CENTRED, covering, type Placement, squareAt, zoomFor } from './squareCrop'

/** Lets fingers move and enlarge a picture behind a square of the given side. */
export function useCropDrag(photo: Photo, side: number) {
  const [drawn] = useState(() => ({
    zoom: new Animated.Value(CENTRED.zoom),
    x: new Animated.Value(CENTRED.x),
    y: new Animated.Value(CENTRED.y),
  }))
  const placement = useRef(CENTRED)
  // `pinchedTo` is the zoom the fingers ask for, before zoomFor turns it into the one shown.
  const touch = useRef({ follow: followFingers(), pinchedTo: 1 })

  const place = (next: Placement) => {
    placement.current = covering(next, photo, side)
    drawn.zoom.setValue(placement.current.zoom)
    drawn.x.setValue(placement.current.x)
    drawn.y.setValue(placement.current.y)
  }
  // The placement takes zoom 1 at once, so `square` needn't wait for the spring to settle.
  const springBack = () => {
    if (placement.current.zoom >= 1) return
    placement.current = { ...placement.current, zoom: 1 }
    const spring = { toValue: 1, damping: 9, stiffness: 190, mass: 0.8, useNativeDriver: NATIVE_DRIVER }
    Animated.spring(drawn.zoom, spring).start()
  }
  return {
    style: { transform: [{ translateX: drawn.x }, { translateY: drawn.y }, { scale: drawn.zoom }] },
    centre: () => place(CENTRED),
    square: () => squareAt(placement.current, photo, side),
    moveBy: (dx: number, dy: number) => {
      const { zoom, x, y } = placement.current
      place({ zoom, x: x + dx, y: y + dy })
    },
    zoomBy: (factor: number) => {
      const { zoom, ...at } = placement.current
      // Steps have no release to spring back from, so they stop at the limits: 0.5 times a zoom of
      // 1.5 gives 1, not 0.75.
      place({ zoom: clamp(zoom * factor, 1, zoomFor(Infinity)), ...at })
    },
    handlers: {
      onStartShouldSetResponder: () => true,
      onMoveShouldSetResponder: () => true,
      // No other view may take the touch over in mid-drag.
      onResponderTerminationRequest: () => false,
      onResponderGrant: (event: GestureResponderEvent) => {
        // A fresh follower, so that the first move isn't measured from the last touch.
        touch.current = { follow: followFingers(), pinchedTo: placement.current.zoom }
        touch.current.follow(event)
      },
      onResponderMove: (event: GestureResponderEvent) => {
        const { zoom, x, y } = placement.current
        const { count, dx, dy, spread } = touch.current.follow(event)
        // The spread multiplies up from move to move: from 1, spreads of 1.5 and 1.2 give 1.8.
        // Without two fingers it returns to the zoom shown, where the next pinch starts.
        const pinchedTo = count === 2 ? touch.current.pinchedTo * spread : zoom
        touch.current.pinchedTo = pinchedTo
        place({ zoom: count === 2 ? zoomFor(pinchedTo) : zoom, x: x + dx, y: y + dy })
      },
      onResponderRelease: springBack,
      onResponderTerminate: springBack,
    },
  }
}
