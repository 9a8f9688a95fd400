import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { Animated, Pressable, StyleSheet, View, type ViewStyle } from 'react-native'
import { Path, Svg } from 'react-native-svg'
import { hs, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { darkOutlineOf, useColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { getToast, subscribeToast } from '@/stores/notices/toast'
import { JELLY_MS, useBubbleMotion } from './bubbleMotion'

/** The tail's height: its tip lies so far beyond the edge. */
export const TAIL_TIP = 9
const TAIL_WIDTH = 18
const COLOR = 'rgba(26,26,26,0.92)'

type Props = {
  visible: boolean
  text: string
  /** Its distances from the edges of the parent. */
  position: Pick<ViewStyle, 'top' | 'bottom' | 'left' | 'right'>
  tailSide?: 'top' | 'bottom'
  /** From an edge of the bubble to the middle of the tail. */
  tailOffset: number
  tailFrom?: 'left' | 'right'
  delayMs?: number
  /** Leaves by itself this long after it has come; stays without it. */
  hideAfterMs?: number
  onDismiss?: () => void
  maxWidth?: number
}

/** A hint that points at a control, wobbles in after a moment, and leaves into its tail. */
export function SpeechBubble({
  visible,
  text,
  position,
  tailSide = 'bottom',
  tailOffset,
  tailFrom = 'left',
  delayMs = 700,
  hideAfterMs,
  onDismiss,
  maxWidth,
}: Props) {
  const outline = darkOutlineOf(useColors())
  const window = useWindowSize()
  const { sx, sy, op, playIn, playOut } = useBubbleMotion()
  const [phase, setPhase] = useState<'hidden' | 'live' | 'leaving'>('hidden')
  const [size, setSize] = useState({ width: 0, height: 0 })
  // A bubble that leaves keeps its words and its place.
  const [shown, setShown] = useState({ text, position })
  if (visible && (shown.text !== text || shown.position !== position)) setShown({ text, position })

  const [isOver, setOver] = useState(false)
  if (!visible && isOver) setOver(false)
  // A toast lies where most bubbles do, and goes first.
  const hasToast = useSyncExternalStore(subscribeToast, getToast) !== null
  const isWanted = visible && !isOver && !hasToast
  const follow = useEffectEvent((isWanted: boolean) => {
    if (!isWanted) return setPhase(phase => (phase === 'hidden' ? phase : 'leaving'))
    const timer = setTimeout(() => setPhase('live'), delayMs)
    return () => clearTimeout(timer)
  })
  useEffect(() => follow(isWanted), [isWanted])

  const move = useEffectEvent((to: typeof phase) => {
    if (to === 'leaving') playOut(() => setPhase('hidden'))
    if (to !== 'live') return
    playIn()
    if (!hideAfterMs) return
    const timer = setTimeout(setOver, hideAfterMs + JELLY_MS, true)
    return () => clearTimeout(timer)
  })
  useEffect(() => move(phase), [phase])
  if (phase === 'hidden') return null

  const isOnTop = tailSide === 'top'
  const tailX = tailFrom === 'left' ? tailOffset : Math.max(0, size.width - tailOffset)
  const tipY = isOnTop ? -TAIL_TIP : size.height + TAIL_TIP
  // It grows out of the edge with the tail, and shrinks into the tail's tip.
  const edge = ['50%', isOnTop ? 0 : '100%', 0]
  const transformOrigin = phase === 'leaving' && size.width ? [tailX, tipY, 0] : edge
  // The tail covers the outline where it joins the body.
  const tailPlace = { [tailSide]: (outline?.borderWidth ?? 0) - TAIL_TIP, [tailFrom]: tailOffset - TAIL_WIDTH / 2 }
  return (
    <Animated.View
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      style={[
        styles.bubble,
        shown.position,
        { maxWidth: maxWidth ?? window.width - 32, opacity: op, transformOrigin },
        { transform: [{ scaleX: sx }, { scaleY: sy }] },
      ]}
    >
      <Pressable
        role="button"
        style={[styles.body, outline]}
        onPress={() => {
          onDismiss?.()
          setOver(true)
        }}
      >
        <Text style={styles.text}>{shown.text}</Text>
      </Pressable>
      <View style={[styles.tail, tailPlace, !isOnTop && styles.pointingDown]}>
        <Svg width={TAIL_WIDTH} height={TAIL_TIP}>
          <Path d="M0 9 7.2 1.4Q9-.2 10.8 1.4L18 9" fill={COLOR} stroke={outline?.borderColor} />
        </Svg>
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute', zIndex: 30, elevation: 30, pointerEvents: 'box-none' },
  body: { backgroundColor: COLOR, borderRadius: 14, paddingVertical: vs(13), paddingHorizontal: hs(18) },
  text: { fontSize: 16, fontWeight: 600, color: '#FFFFFF', letterSpacing: -0.3, textAlign: 'center' },
  tail: { position: 'absolute', pointerEvents: 'none' },
  pointingDown: { transform: [{ scaleY: -1 }] },
})
