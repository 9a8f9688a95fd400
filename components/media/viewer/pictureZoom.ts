/*
 * Turns touches, taps, wheel and keys into a scale and an offset for one area. The numbers live in
 * a ref that handlers read and write without rendering, and animated values mirror them on screen.
 * Fingers change both directly, while letting go and double taps spring to a target.
 */
import { useRef, useState } from 'react'
import { Animated, type GestureResponderEvent } from 'react-native'
import { fingersOf, followFingers } from '@/components/media/fingers'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { clamp } from '@/domain/math/clamp'

const MAX_SCALE = 4
const DOUBLE_TAP_SCALE = 2.5
const PAN_PX = 3
const DOUBLE_TAP_MS = 300
const DOUBLE_TAP_PX = 40

type Zoom = { scale: number; x: number; y: number }
const WHOLE: Zoom = { scale: 1, x: 0, y: 0 }

/**
 * The small margin keeps a picture that is barely off its full size from counting as enlarged.
 */
const isZoomed = ({ scale }: Zoom) => scale > 1.02

/**
 * Enlarges what fills an area: as long as two fingers spread it, or from one double tap to the next.
 * While it is enlarged, one finger moves it about.
 */
export function usePictureZoom(width: number, height: number) {
  const [drawn] = useState(() => ({
    scale: new Animated.Value(WHOLE.scale),
    x: new Animated.Value(WHOLE.x),
    y: new Animated.Value(WHOLE.y),
  }))
  // The flag stays tells whether the enlargement outlives the touch. Double taps, wheel and keys
  // set it; a pinch alone doesn't.
  const zoom = useRef({ ...WHOLE, stays: false })
  const touch = useRef({ follow: followFingers(), startX: 0, startY: 0, pinchedTo: 1 })
  const lastTap = useRef({ x: 0, y: 0, at: 0 })

  // Keeps the enlarged content from leaving a gap at the edges. At width 400 and scale 2.5, x may
  // run from -300 to 300; at scale 1 only 0 is left.
  const within = ({ scale, x, y }: Zoom): Zoom => {
    const [right, down] = [(width * (scale - 1)) / 2, (height * (scale - 1)) / 2]
    return { scale, x: clamp(x, -right, right), y: clamp(y, -down, down) }
  }
  const show = (next: Zoom) => {
    Object.assign(zoom.current, next)
    drawn.scale.setValue(next.scale)
    drawn.x.setValue(next.x)
    drawn.y.setValue(next.y)
  }
  const springTo = (next: Zoom) => {
    // The target is noted before the spring has got there, so a touch in between reckons from the
    // target.
    Object.assign(zoom.current, next)
    const spring = (value: Animated.Value, toValue: number) =>
      Animated.spring(value, { toValue, useNativeDriver: NATIVE_DRIVER })
    Animated.parallel([spring(drawn.scale, next.scale), spring(drawn.x, next.x), spring(drawn.y, next.y)]).start()
  }

  const toggle = () => {
    zoom.current.stays = !isZoomed(zoom.current)
    springTo(zoom.current.stays ? { ...WHOLE, scale: DOUBLE_TAP_SCALE } : WHOLE)
  }
  return {
    style: { transform: [{ translateX: drawn.x }, { translateY: drawn.y }, { scale: drawn.scale }] },
    /** At once, for another picture. */
    reset: () => {
      zoom.current.stays = false
      show(WHOLE)
    },
    /** For a mouse wheel and keys: nobody lets go afterwards, so what they enlarge stays so. */
    zoomBy: (factor: number) => {
      const { scale, x, y } = zoom.current
      show(within({ scale: clamp(scale * factor, 1, MAX_SCALE), x, y }))
      zoom.current.stays = isZoomed(zoom.current)
    },
    /** Every tap on the picture is told here: the second of two quick ones counts. */
    tap: (x: number, y: number) => {
      const last = lastTap.current
      const isSecond = Date.now() - last.at < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) < DOUBLE_TAP_PX
      // Forgetting the time after a second tap makes a quick third one count as a first, not as
      // another double tap.
      lastTap.current = { x, y, at: isSecond ? 0 : Date.now() }
      if (isSecond) toggle()
    },
    /** They take touches from whatever lies within, and leave it those that don't zoom. */
    handlers: {
      onStartShouldSetResponderCapture: (event: GestureResponderEvent) => {
        const { count, x, y } = fingersOf(event)
        Object.assign(touch.current, { startX: x, startY: y })
        return count === 2
      },
      onMoveShouldSetResponderCapture: (event: GestureResponderEvent) => {
        const { count, x, y } = fingersOf(event)
        const { startX, startY } = touch.current
        // One finger is taken only when the picture is enlarged and the finger has moved more than
        // 3 px, which leaves taps and page swipes to what lies within.
        return count === 2 || (isZoomed(zoom.current) && Math.max(Math.abs(x - startX), Math.abs(y - startY)) > PAN_PX)
      },
      onResponderTerminationRequest: () => false,
      onResponderGrant: (event: GestureResponderEvent) => {
        touch.current.follow = followFingers()
        touch.current.follow(event)
        touch.current.pinchedTo = zoom.current.scale
      },
      onResponderMove: (event: GestureResponderEvent) => {
        const { scale, x, y } = zoom.current
        const { count, dx, dy, spread } = touch.current.follow(event)
        if (count === 2) {
          // Gathered without limits, though shown within them: at 5 the picture shows 4, and
          // closing the fingers to 4.5 doesn't shrink it yet.
          touch.current.pinchedTo *= spread
          show({ scale: clamp(touch.current.pinchedTo, 1, MAX_SCALE), x, y })
        } else {
          // With one finger left, the next pinch starts from the scale on show.
          touch.current.pinchedTo = scale
          if (isZoomed(zoom.current)) show(within({ scale, x: x + dx, y: y + dy }))
        }
      },
      onResponderRelease: () => {
        // Pinching back to full size ends a lasting enlargement. One that lasts is moved back
        // within its edges, which a pinch doesn't check.
        zoom.current.stays &&= isZoomed(zoom.current)
        springTo(zoom.current.stays ? within(zoom.current) : WHOLE)
      },
    },
  }
}

export type PictureZoom = ReturnType<typeof usePictureZoom>
