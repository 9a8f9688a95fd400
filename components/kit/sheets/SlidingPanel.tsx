import { type ReactNode, useRef } from 'react'
import { Animated, type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FRAME_MAX_W, pv, TABLET_FRAME_ENABLED, useIsTablet } from '@/components/kit/scale'
import { radius, useColors } from '@/components/kit/theme'
import { GestureRoot } from '@/device/input/touch/gestures'
import type { PanelMotion } from './panelMotion'

const TAP_PX = 10

/** Closes the panel when it is tapped, not when a drag ends on it. With keys and screen readers one goes back instead. */
function Backdrop({ motion: { backdrop, requestClose }, color }: { motion: PanelMotion; color: string }) {
  const start = useRef({ x: 0, y: 0 })
  const end = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const { x, y } = start.current
    if (Math.abs(pageX - x) <= TAP_PX && Math.abs(pageY - y) <= TAP_PX) requestClose()
  }
  return (
    <Animated.View
      aria-hidden
      style={[StyleSheet.absoluteFill, { backgroundColor: color, opacity: backdrop }]}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent: { pageX, pageY } }) => {
        start.current = { x: pageX, y: pageY }
      }}
      onResponderRelease={end}
      onResponderTerminate={end}
    />
  )
}

type Props = {
  motion: PanelMotion
  /** How far the panel stands below its place, where that is more than its own slide. */
  offset?: PanelMotion['slide']
  /** Belongs to the handle: a finger may start there. */
  spaceUnderHandle: number
  backdropColor?: string
  style?: StyleProp<ViewStyle>
  /** Drawn over backdrop and panel; takes no touches. */
  overlay?: ReactNode
  children: ReactNode
}

/** What every panel at the bottom edge looks like: a card with a handle, on a dimmed window. */
export function SlidingPanel({
  motion,
  offset,
  spaceUnderHandle,
  backdropColor = 'rgba(13,11,9,0.45)',
  style,
  overlay,
  children,
}: Props) {
  const colors = useColors()
  const isFramed = useIsTablet() && TABLET_FRAME_ENABLED
  return (
    <GestureRoot style={styles.window}>
      <Backdrop motion={motion} color={backdropColor} />
      <Animated.View
        style={[
          styles.panel,
          isFramed && styles.frame,
          motion.isLeaving && styles.untouchable,
          { backgroundColor: colors.card, transform: [{ translateY: offset ?? motion.slide }] },
          style,
        ]}
      >
        <View style={[styles.handleArea, { paddingBottom: spaceUnderHandle }]} {...motion.handleDrag}>
          <View style={[styles.handle, { backgroundColor: colors.soil[200] }]} />
        </View>
        {children}
      </Animated.View>
      {overlay && <View style={[StyleSheet.absoluteFill, styles.overlay]}>{overlay}</View>}
    </GestureRoot>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  panel: {
    maxHeight: '85%',
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    // A mouse that drags the panel by a text doesn't select it.
    userSelect: 'none',
  },
  frame: { width: '100%', maxWidth: FRAME_MAX_W, alignSelf: 'center' },
  // What was chosen in it counts once.
  untouchable: { pointerEvents: 'none' },
  handleArea: { paddingTop: pv(10), alignItems: 'center' },
  handle: { width: 36, height: 4, borderRadius: 2 },
  overlay: { pointerEvents: 'none' },
})
