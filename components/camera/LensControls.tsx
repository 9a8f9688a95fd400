/*
 * Turns touches on the live picture into zoom factors and focus marks. A grant stores where and
 * when the touch began, moves with two fingers make it a pinch, and the release decides whether it
 * was a tap. The zoom itself belongs to the owner: this code only asks for a factor through
 * `onZoom` and draws the one it gets back. The focus mark is a drawing alone; its point isn't
 * passed on.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Easing, type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { Text } from '@/components/kit/text/Text'
import { fingersOf } from '@/components/media/fingers'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { DRAGGABLE } from '@/device/input/touch/draggable'
import { tapHaptic } from '@/device/system/haptics'
import { SHADE, WHITE, YELLOW } from './colors'
import { fmtZoom, nearestPill, pinchedZoom, ZOOM_PILLS } from './zoom'

const FOCUS_SIDE = 76
/** The zoom row lies in it: a tap that misses a pill isn't meant for the picture. */
const ZOOM_BAND = 74
const LONGEST_TAP_MS = 600

type Point = { x: number; y: number }

/**
 * Springs to its normal size and has faded out after 1450 ms. It has no way to start again, so a
 * new mark needs a new mounting.
 */
function FocusSquare({ x, y }: Point) {
  const [scale] = useState(() => new Animated.Value(1.45))
  const [opacity] = useState(() => new Animated.Value(1))
  useEffect(() => {
    const useNativeDriver = NATIVE_DRIVER
    const settling = Animated.parallel([
      Animated.spring(scale, { toValue: 1, speed: 18, bounciness: 9, useNativeDriver }),
      Animated.timing(opacity, {
        toValue: 0,
        delay: 1100,
        duration: 350,
        easing: Easing.out(Easing.quad),
        useNativeDriver,
      }),
    ])
    settling.start()
    return () => settling.stop()
  }, [scale, opacity])
  // The point is the centre: a tap at x = 100 puts the left edge at 62.
  const place = { left: x - FOCUS_SIDE / 2, top: y - FOCUS_SIDE / 2 }
  return (
    <Animated.View testID="focus-square" style={[styles.focus, place, { opacity, transform: [{ scale }] }]}>
      <View style={[styles.tickAcross, { left: 0 }]} />
      <View style={[styles.tickAcross, { right: 0 }]} />
      <View style={[styles.tickDown, { top: 0 }]} />
      <View style={[styles.tickDown, { bottom: 0 }]} />
    </Animated.View>
  )
}

type ZoomProps = { zoom: number; onZoom: (factor: number) => void }

function ZoomPills({ zoom, onZoom }: ZoomProps) {
  const lit = nearestPill(zoom)
  return (
    <View style={styles.pills}>
      {ZOOM_PILLS.map(pill => (
        <PressCard
          key={pill}
          aria-label={`${pill}배`}
          onPress={() => onZoom(pill)}
          style={[styles.pill, pill === lit && styles.litPill]}
        >
          <Text style={[styles.factor, pill === lit && styles.litFactor]}>{pill === lit ? fmtZoom(zoom) : pill}</Text>
        </PressCard>
      ))}
    </View>
  )
}

/** Lies over the live picture, which is `height` high: a pinch and the pills zoom, a tap marks a point. */
export function LensControls({ zoom, onZoom, height }: ZoomProps & { height: number }) {
  const [focus, setFocus] = useState<(Point & { count: number }) | null>(null)
  const [isPinching, setPinching] = useState(false)
  // A ref, since the handlers need the latest values within one touch and no drawing depends on
  // them. `pinch` is there once two fingers have been seen, and stays until the next grant.
  const touch = useRef<{ at: number; point: Point; pinch?: { zoom: number; distance: number } }>(null)

  const begin = ({ nativeEvent: { locationX: x, locationY: y } }: GestureResponderEvent) => {
    touch.current = { at: Date.now(), point: { x, y } }
  }
  // Also bound to the start event, so the second finger fixes the starting distance as it lands,
  // before it moves.
  const move = (event: GestureResponderEvent) => {
    const { distance } = fingersOf(event)
    if (!touch.current || !distance) return
    // Each factor is reckoned from the zoom and distance at the start of the pinch, not from the
    // last move. From zoom 2 with fingers 100 apart, 150 gives 3, and a limited result isn't
    // carried into the next move.
    const pinch = touch.current.pinch ?? { zoom, distance }
    touch.current.pinch = pinch
    setPinching(true)
    onZoom(pinchedZoom((pinch.zoom * distance) / pinch.distance))
  }
  const release = () => {
    setPinching(false)
    if (!touch.current) return
    const { at, point, pinch } = touch.current
    // A pinch, a long press and a touch that began in the zoom band are no taps. At a height of
    // 600, points below y = 526 are left out.
    if (pinch || Date.now() - at > LONGEST_TAP_MS || point.y > height - ZOOM_BAND) return
    tapHaptic()
    // The count becomes the key, so a second tap on the same spot mounts a fresh square and its
    // animation runs again.
    setFocus({ ...point, count: (focus?.count ?? 0) + 1 })
  }
  return (
    <>
      <View
        testID="live-picture"
        style={[StyleSheet.absoluteFill, DRAGGABLE]}
        onStartShouldSetResponder={() => true}
        onResponderGrant={begin}
        onResponderStart={move}
        onResponderMove={move}
        onResponderRelease={release}
        onResponderTerminate={() => setPinching(false)}
      />
      {focus && <FocusSquare key={focus.count} x={focus.x} y={focus.y} />}
      <View style={styles.zoomRow}>
        {isPinching ? (
          <View style={styles.bubble}>
            <Text style={[styles.factor, styles.litFactor, styles.bubbleText]}>{fmtZoom(zoom)}</Text>
          </View>
        ) : (
          <ZoomPills zoom={zoom} onZoom={onZoom} />
        )}
      </View>
    </>
  )
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const
const styles = StyleSheet.create({
  focus: {
    position: 'absolute',
    width: FOCUS_SIDE,
    height: FOCUS_SIDE,
    borderWidth: 1.5,
    borderColor: YELLOW,
    pointerEvents: 'none',
    ...centred,
  },
  tickAcross: { position: 'absolute', width: 7, height: 2, backgroundColor: YELLOW },
  tickDown: { position: 'absolute', width: 2, height: 7, backgroundColor: YELLOW },
  zoomRow: { position: 'absolute', bottom: 14, alignSelf: 'center' },
  pills: { flexDirection: 'row', gap: 4, padding: 4, borderRadius: 23, backgroundColor: SHADE },
  pill: { height: 38, minWidth: 38, paddingHorizontal: 8, borderRadius: 19, ...centred },
  litPill: { backgroundColor: 'rgba(255,255,255,0.18)' },
  factor: { fontSize: 14, lineHeight: 18, fontWeight: 600, color: WHITE },
  litFactor: { color: YELLOW },
  bubble: { height: 46, paddingHorizontal: 18, borderRadius: 23, backgroundColor: SHADE, ...centred },
  bubbleText: { fontSize: 18, lineHeight: 24 },
})
