import { type ReactNode, useEffect, useEffectEvent, useId, useRef, useState } from 'react'
import { Animated, Easing, type GestureResponderEvent, type StyleProp, type View, type ViewStyle } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { PINCHABLE, watchTouchpadPinch } from '@/device/input/touch/pinchable'
import { clamp } from '@/domain/math/clamp'
import { errorText, reportDiag } from '@/services/app/diag'
import { type PinchOverlay, usePinchOverlayStore } from '@/stores/app/pinchOverlay'
import { type Fingers, fingersOf } from './fingers'

const MAX_SCALE = 4
const RETURN_MS = 260
// The copy and its source overlap for a moment at either end, so that neither flashes.
const HIDE_SOURCE_MS = 90
const REMOVE_COPY_MS = 60
const TAP_MS = 450
const TAP_PX = 12
/** Fingers that leave a pinch one by one would look like a tap. */
const NO_TAP_AFTER_PINCH_MS = 700

type Spread = Pick<Fingers, 'x' | 'y' | 'distance'>

/** Keeps the point that lay between the fingers at the start between them. The content grows about its middle. */
function zoomOf(start: Spread, now: Spread, { x, y, w, h }: PinchOverlay['rect']) {
  const scale = clamp(now.distance / (start.distance || now.distance || 1), 1, MAX_SCALE)
  const [middleX, middleY] = [x + w / 2, y + h / 2]
  return { scale, tx: now.x - middleX - (start.x - middleX) * scale, ty: now.y - middleY - (start.y - middleY) * scale }
}

type Props = {
  children: ReactNode
  /** What grows under the fingers, when that is not the children. */
  renderOverlay?: () => ReactNode
  /** "overlay" enlarges a copy above all screens, which no list or card clips; "inplace" the children themselves. */
  mode?: 'overlay' | 'inplace'
  /** Of the copy's corners. */
  radius?: number
  /** The children stay visible under the copy, as a playing video must. */
  keepOriginal?: boolean
  disabled?: boolean
  onActiveChange?: (isActive: boolean) => void
  onTap?: () => void
  style?: StyleProp<ViewStyle>
}

/** Grows under two fingers and follows them, and goes back when they lift. What is pressable belongs inside it. */
export function PinchZoom({
  children,
  renderOverlay,
  mode = 'overlay',
  radius = 0,
  keepOriginal = false,
  disabled = false,
  onActiveChange,
  onTap,
  style,
}: Props) {
  const id = useId()
  const view = useRef<View>(null)
  const [zoom] = useState(() => ({
    scale: new Animated.Value(1),
    tx: new Animated.Value(0),
    ty: new Animated.Value(0),
  }))
  const [isHidden, setHidden] = useState(false)
  const [isRaised, setRaised] = useState(false)
  /** While two fingers are down; the place comes a moment after them. */
  const pinch = useRef<{ start: Spread; rect?: PinchOverlay['rect'] }>(null)
  /** Where the content lies at rest, until it is back there. */
  const home = useRef<PinchOverlay['rect']>(null)
  const tap = useRef<Fingers & { at: number }>(null)
  const pinchedAt = useRef(0)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  useEffect(
    () => () => {
      // Gone under the fingers, it must not leave its copy and the dark backdrop above every screen.
      pinch.current = null
      clearTimeout(timer.current)
      usePinchOverlayStore.getState().hide(id)
    },
    [id],
  )

  const later = (ms: number, step: () => void) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(step, ms)
  }

  const begin = (start: Spread) => {
    const begun: typeof pinch.current = { start }
    pinch.current = begun
    tap.current = null
    const liftFrom = (rect: PinchOverlay['rect']) => {
      if (pinch.current !== begun || !(rect.w > 0 && rect.h > 0)) return
      begun.rect = rect
      home.current = rect
      if (mode === 'inplace') setRaised(true)
      else usePinchOverlayStore.getState().show({ id, rect, radius, node: renderOverlay?.() ?? children, ...zoom })
      onActiveChange?.(true)
      later(HIDE_SOURCE_MS, () => setHidden(mode === 'overlay' && !keepOriginal))
    }
    // Caught on its way back, it would be measured enlarged.
    if (home.current) return liftFrom(home.current)
    try {
      view.current?.measureInWindow((x, y, w, h) => liftFrom({ x, y, w, h }))
    } catch (error) {
      reportDiag('pinch_begin_error', { msg: errorText(error).slice(0, 160) })
    }
  }

  const finish = () => {
    if (pinch.current) return
    home.current = null
    setHidden(false)
    setRaised(false)
    later(REMOVE_COPY_MS, () => {
      usePinchOverlayStore.getState().hide(id)
      onActiveChange?.(false)
    })
  }

  const end = () => {
    if (!pinch.current) return
    pinch.current = null
    pinchedAt.current = Date.now()
    const back = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, {
        toValue,
        duration: RETURN_MS,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: NATIVE_DRIVER,
      })
    // Also when the way back is cut short: only a new pinch may keep the copy.
    Animated.parallel([back(zoom.scale, 1), back(zoom.tx, 0), back(zoom.ty, 0)]).start(finish)
  }

  const spread = (now: Spread) => {
    if (!pinch.current) return begin(now)
    if (!pinch.current.rect) return
    const { scale, tx, ty } = zoomOf(pinch.current.start, now, pinch.current.rect)
    zoom.scale.setValue(scale)
    zoom.tx.setValue(tx)
    zoom.ty.setValue(ty)
  }

  const follow = (event: GestureResponderEvent) => {
    const now = fingersOf(event)
    if (now.count === 2) return spread(now)
    if (tap.current && Math.hypot(now.x - tap.current.x, now.y - tap.current.y) > TAP_PX) tap.current = null
    end()
  }

  const followTouchpad = useEffectEvent((now: Spread | null) => (now ? spread(now) : end()))
  useEffect(() => {
    if (view.current && !disabled) return watchTouchpadPinch(view.current, now => followTouchpad(now))
  }, [disabled])

  const takesTwoFingers = (event: GestureResponderEvent) => fingersOf(event).count === 2
  const handlers = {
    onStartShouldSetResponderCapture: takesTwoFingers,
    onMoveShouldSetResponderCapture: takesTwoFingers,
    onStartShouldSetResponder: () => !!onTap,
    onResponderTerminationRequest: () => !pinch.current,
    onResponderGrant: (event: GestureResponderEvent) => {
      tap.current = { ...fingersOf(event), at: Date.now() }
      follow(event)
      // Keeps the phone's own scrolling away from these fingers.
      return takesTwoFingers(event)
    },
    onResponderMove: follow,
    onResponderEnd: (event: GestureResponderEvent) => !takesTwoFingers(event) && end(),
    onResponderTerminate: end,
    onResponderRelease: () => {
      const isShort = tap.current && Date.now() - tap.current.at <= TAP_MS
      if (isShort && Date.now() - pinchedAt.current > NO_TAP_AFTER_PINCH_MS) onTap?.()
    },
  }

  const inPlace = mode === 'inplace' && {
    zIndex: isRaised ? 50 : 0,
    transform: [{ translateX: zoom.tx }, { translateY: zoom.ty }, { scale: zoom.scale }],
  }
  return (
    <Animated.View
      ref={view}
      collapsable={false}
      {...(!disabled && handlers)}
      style={[style, !disabled && PINCHABLE, { opacity: isHidden ? 0 : 1 }, inPlace]}
    >
      {children}
    </Animated.View>
  )
}
