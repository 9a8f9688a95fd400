import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Animated, Easing, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { watchOnScreen } from '@/device/drawing/onScreen'

const SEEN_AFTER_MS = 500

export const SETTLING = Easing.out(Easing.cubic)
export const OVERSHOOTING = Easing.out(Easing.back(1.3))

/** When a chart counts as seen; not known until it has first come into the window. */
type SeenAt = number | null

/** A chart, whose bars wait until it is seen. */
export function Chart({
  children,
  ...props
}: Omit<ViewProps, 'children'> & { children: (seenAt: SeenAt) => ReactNode }) {
  const view = useRef<View>(null)
  const [isLaidOut, setLaidOut] = useState(false)
  const [seenAt, setSeenAt] = useState<SeenAt>(null)
  useEffect(() => {
    if (!isLaidOut || seenAt !== null || !view.current) return
    return watchOnScreen(view.current, isOnScreen => isOnScreen && setSeenAt(Date.now() + SEEN_AFTER_MS))
  }, [isLaidOut, seenAt])
  return (
    <View ref={view} collapsable={false} onLayout={() => setLaidOut(true)} {...props}>
      {children(seenAt)}
    </View>
  )
}

type BarProps = {
  seenAt: SeenAt
  delayMs?: number
  durationMs: number
  easing?: typeof SETTLING
  /** Grows upwards, and not to the right. */
  isUpright?: boolean
  /** The bar at its full length. */
  style: StyleProp<ViewStyle>
}

export function GrowingBar({ seenAt, delayMs = 0, durationMs, easing = SETTLING, isUpright, style }: BarProps) {
  const [grown] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (seenAt === null) return
    const delay = Math.max(0, seenAt + delayMs - Date.now())
    const growth = Animated.timing(grown, {
      toValue: 1,
      delay,
      duration: durationMs,
      easing,
      useNativeDriver: NATIVE_DRIVER,
    })
    growth.start()
    return () => growth.stop()
  }, [grown, seenAt, delayMs, durationMs, easing])
  const stretch = isUpright
    ? { transformOrigin: 'bottom', transform: [{ scaleY: grown }] }
    : { transformOrigin: 'left', transform: [{ scaleX: grown }] }
  return <Animated.View style={[style, stretch]} />
}

/** The length of a bar within its track. */
export const lengthOf = (n: number, whole: number) => `${(100 * n) / Math.max(1, whole)}%` as const

/** A whole, whose shares grow over it from the left. */
export const SPLIT_TRACK: ViewStyle = { flexDirection: 'row', height: 20, borderRadius: 10, overflow: 'hidden' }
