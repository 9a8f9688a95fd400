import type { GestureResponderEvent } from 'react-native'

export type Fingers = { count: number; x: number; y: number; distance: number; angle: number }

/** The middle of the first two fingers on the screen, how far they are apart, and at how many degrees. */
export function fingersOf({ nativeEvent: { touches } }: GestureResponderEvent): Fingers {
  const [one, other = one] = touches
  if (!one || !other) return { count: 0, x: 0, y: 0, distance: 0, angle: 0 }
  return {
    count: Math.min(touches.length, 2),
    x: (one.pageX + other.pageX) / 2,
    y: (one.pageY + other.pageY) / 2,
    distance: Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY),
    angle: (Math.atan2(other.pageY - one.pageY, other.pageX - one.pageX) * 180) / Math.PI,
  }
}

/** How the fingers have moved since the last event, by which factor they have spread, and by how many degrees turned. */
type FingerStep = { count: number; dx: number; dy: number; spread: number; turn: number }

/** Follows the fingers from event to event. One that comes or goes moves nothing. */
export function followFingers() {
  let last: Fingers | null = null
  return (event: GestureResponderEvent): FingerStep => {
    const now = fingersOf(event)
    const before = last?.count === now.count ? last : now
    last = now
    return {
      count: now.count,
      dx: now.x - before.x,
      dy: now.y - before.y,
      spread: before.distance > 0 ? now.distance / before.distance : 1,
      turn: ((now.angle - before.angle + 540) % 360) - 180,
    }
  }
}
