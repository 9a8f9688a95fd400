/*
 * Shows the store's current toast as a pill that is lifted by the keyboard's height and driven by
 * the shared `toastProgress`. The message is first laid out in transparent ink, so that its real
 * lines can be read. It is then given a colour, with an even break if it took exactly two lines.
 * Whichever comes first, the measurement or the timer, settles the text for good.
 */
import { useEffect, useState, useSyncExternalStore } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { darkOutlineOf, spacing, useColors } from '@/components/kit/theme'
import { reportLines } from '@/device/drawing/textLines'
import { keyboardHeight, onKeyboardHeight } from '@/device/input/focus/keyboard'
import { balanceTwoLines } from '@/domain/korean/lineBreaks'
import { getToast, registerSheetPill, subscribeToast, toastProgress } from '@/stores/notices/toast'

const ABOVE_BOTTOM = 150
const RISE = 16
const UNMEASURED_MS = 200

/** The message stays unseen until its lines have been measured and broken evenly. */
function ToastText({ message }: { message: string }) {
  // Null means not yet settled. A message that brings its own line break is settled from the
  // start. The state outlives a change of props, so `ToastPill` keys this component by message to
  // begin anew for a different text.
  const [shown, setShown] = useState(message.includes('\n') ? message : null)
  useEffect(() => {
    // Without this fallback a message whose lines are never reported would stay transparent.
    // `known ??` leaves a text that was already settled as it is.
    const timer = setTimeout(() => setShown(known => known ?? message), UNMEASURED_MS)
    return () => clearTimeout(timer)
  }, [message])
  return (
    <Text
      numberOfLines={3}
      style={[styles.text, shown === null && styles.unseen]}
      {...reportLines(([first, second, third]) => {
        // One line needs no balancing and three cannot be balanced as two, so both give null and
        // the message is shown unchanged.
        const balanced = first && second && !third ? balanceTwoLines(message, first.text, second.text) : null
        setShown(known => known ?? balanced ?? message)
      })}
    >
      {shown ?? message}
    </Text>
  )
}

/** Draws the current toast near the bottom of its window, above the keyboard. */
export function ToastPill({ inSheet = false }: { inSheet?: boolean }) {
  const outline = darkOutlineOf(useColors())
  const toast = useSyncExternalStore(subscribeToast, getToast)
  const keyboard = useSyncExternalStore(onKeyboardHeight, keyboardHeight)
  // What `registerSheetPill` returns serves as the effect's cleanup. The hooks stand before the
  // early return because they must run in the same order at each render.
  useEffect(() => (inSheet ? registerSheetPill() : undefined), [inSheet])
  if (!toast) return null

  // At progress 0 the pill is transparent and 16 lower, at 0.5 it is half visible and 8 lower, and
  // at 1 it stands in its place.
  const rise = toastProgress.interpolate({ inputRange: [0, 1], outputRange: [RISE, 0] })
  return (
    <View style={[styles.layer, { bottom: ABOVE_BOTTOM + keyboard }]} aria-live="polite" collapsable={false}>
      <Animated.View style={[styles.pill, outline, { opacity: toastProgress, transform: [{ translateY: rise }] }]}>
        <ToastText key={toast.message} message={toast.message} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: spacing.lg,
    right: spacing.lg,
    alignItems: 'center',
    zIndex: 100,
    pointerEvents: 'none',
  },
  pill: { backgroundColor: 'rgba(26,26,26,0.8)', borderRadius: 16, paddingVertical: pv(16), paddingHorizontal: vs(22) },
  text: { fontSize: 18, fontWeight: 500, color: '#FFFFFF', textAlign: 'center' },
  unseen: { color: 'transparent' },
})
