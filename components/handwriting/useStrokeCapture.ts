import { useRef } from 'react'
import { type GestureResponderEvent, type NativeTouchEvent, StyleSheet } from 'react-native'
import { DRAGGABLE } from '@/device/input/touch/draggable'

/** Where the finger is, in screen points from the pad's corner and also beyond its edges; how hard (0: unknown) and when. */
export type PenPoint = { x: number; y: number; force: number; time: number }

type Pen = {
  /** A point nearer than this to the last one is left out. */
  minDistance: number
  /** While false, a new touch is held but draws nothing. */
  mayStart?: boolean
  onStart: (point: PenPoint) => void
  onMove: (point: PenPoint, last: PenPoint) => void
  /** The finger was lifted, or the system took the touch away. */
  onEnd?: () => void
}

type Stroke = { finger: NativeTouchEvent['identifier']; left: number; top: number; last: PenPoint }

// Measured from where the pad was at the touch: on a phone `locationX` jumps once the finger is over another view.
const pointOf = ({ pageX, pageY, force = 0 }: NativeTouchEvent, left: number, top: number): PenPoint => ({
  x: pageX - left,
  y: pageY - top,
  force,
  time: Date.now(),
})

/**
 * Follows one finger over a pad; others that come and go draw nothing. The pad is a view that isn't turned or scaled:
 * `<View {...handlers} style={[style, …]}>`. What lies inside it takes no touches.
 */
export function useStrokeCapture({ minDistance, mayStart = true, onStart, onMove, onEnd }: Pen) {
  const stroke = useRef<Stroke | null>(null)

  const penTouchOf = ({ nativeEvent }: GestureResponderEvent) =>
    nativeEvent.changedTouches.find(touch => touch.identifier === stroke.current?.finger)

  const start = ({ nativeEvent: { changedTouches } }: GestureResponderEvent) => {
    const [touch] = changedTouches
    if (!touch || !mayStart) return
    const [left, top] = [touch.pageX - touch.locationX, touch.pageY - touch.locationY]
    stroke.current = { finger: touch.identifier, left, top, last: pointOf(touch, left, top) }
    onStart(stroke.current.last)
  }
  const move = (event: GestureResponderEvent) => {
    const touch = penTouchOf(event)
    if (!touch || !stroke.current) return
    const { left, top, last } = stroke.current
    const point = pointOf(touch, left, top)
    if (Math.hypot(point.x - last.x, point.y - last.y) < minDistance) return
    stroke.current.last = point
    onMove(point, last)
  }
  const end = () => {
    if (!stroke.current) return
    stroke.current = null
    onEnd?.()
  }

  return {
    style: styles.pad,
    /** Forgets the stroke under the finger: nothing more is told of it, not even its end. */
    drop: () => {
      stroke.current = null
    },
    handlers: {
      onStartShouldSetResponder: () => true,
      onResponderTerminationRequest: () => false,
      onResponderGrant: (event: GestureResponderEvent) => {
        start(event)
        // Keeps a phone's own scrolling from taking the touch.
        return true
      },
      onResponderMove: move,
      onResponderEnd: (event: GestureResponderEvent) => {
        if (!penTouchOf(event)) return
        // A browser tells of no move within its first 15 points: a short stroke is known only by where it ends.
        move(event)
        end()
      },
      onResponderRelease: end,
      onResponderTerminate: end,
    },
  }
}

const styles = StyleSheet.create({ pad: { ...DRAGGABLE, pointerEvents: 'box-only' } })
