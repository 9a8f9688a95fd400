/*
 * Gives a viewer its overlay of page badge, arrows and close button, and the timing by which part
 * of it fades. The hook owns the opacity and a flag for whether touches count; the component that
 * lays out badge and arrows gets both, together with the function that brings them back. The close
 * button stands apart from this and doesn't fade. Page changes aren't made here: an arrow only
 * reports a step of 1 or -1.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Pressable, StyleSheet, View, type ViewProps } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { useLater } from '@/components/kit/motion/useLater'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { Text } from '@/components/kit/text/Text'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

const SHOWN_MS = 2000
/** Behind white signs: they must show on black and on bright pictures. */
export const OVER_PICTURES = 'rgba(64,68,74,0.6)'

/** Controls that show at every touch, and fade away after a while. */
export function useFadingControls() {
  const [opacity] = useState(() => new Animated.Value(1))
  // Kept apart from the opacity, because changes of an animated value don't render. Without it,
  // arrows that have faded out would still take taps.
  const [isThere, setThere] = useState(true)
  const later = useLater()
  const fade = (toValue: number, duration: number) =>
    Animated.timing(opacity, { toValue, duration, useNativeDriver: NATIVE_DRIVER })

  // Touches are let in before the fade begins, so the arrows can be pressed while they still
  // brighten.
  const show = () => {
    setThere(true)
    fade(1, 150).start()
    // A fade that is cut short by a new one ends with finished false. So a touch during the 300 ms
    // of fading out doesn't switch the arrows off afterwards.
    later(SHOWN_MS, () => fade(0, 300).start(({ finished }) => finished && setThere(false)))
  }
  const showFirst = useEffectEvent(show)
  // The opacity starts at 1 already; this first call is there to start the countdown to the first
  // fade.
  useEffect(() => showFirst(), [])
  return { opacity, isThere, show }
}

/** The round button in the upper right corner of what fills the window, so far below the status bar. */
export function ViewerClose({ below, onPress }: { below: number; onPress: () => void }) {
  const { top } = useSafeAreaInsets()
  return (
    <Pressable
      role="button"
      aria-label="닫기"
      hitSlop={12}
      onPress={onPress}
      style={[styles.close, { top: top + below }]}
    >
      <FontIcon name="close" size={26} color="#FFFFFF" />
    </Pressable>
  )
}

/** Which page of how many is on show, so far below the status bar. */
export function PageBadge({ index, count, below, ...view }: ViewProps & Record<'index' | 'count' | 'below', number>) {
  const { top } = useSafeAreaInsets()
  return (
    <View {...view} style={[styles.badge, { top: top + below }]}>
      <Text style={styles.count}>{`${index + 1} / ${count}`}</Text>
    </View>
  )
}

type ArrowProps = {
  label: string
  icon: 'chevron-back' | 'chevron-forward'
  /**
   * Brings the controls back when keyboard focus reaches an arrow that has faded.
   */
  onFocus: () => void
  onPress: () => void
}

const Arrow = ({ label, icon, ...press }: ArrowProps) => (
  <View style={[styles.arrow, icon === 'chevron-back' ? styles.left : styles.right]}>
    <TapScale aria-label={label} hitSlop={12} style={styles.disc} {...press}>
      <FontIcon name={icon} size={20} color="#FFFFFF" />
    </TapScale>
  </View>
)

type Props = {
  controls: ReturnType<typeof useFadingControls>
  index: number
  count: number
  onTurn: (by: 1 | -1) => void
}

/** Tells which page is on show, and turns to the next and the one before. */
export function ViewerControls({ controls: { opacity, isThere, show }, index, count, onTurn }: Props) {
  // While shown, the layer itself lets touches through to the page, and only what lies on it can
  // take them. The first page has no arrow back and the last none forward: index 0 of 3 shows "1 /
  // 3" and the forward arrow alone.
  return (
    <Animated.View style={[StyleSheet.absoluteFill, isThere ? styles.controls : styles.untouchable, { opacity }]}>
      <PageBadge index={index} count={count} below={54} />
      {index > 0 && <Arrow label="이전 사진" icon="chevron-back" onFocus={show} onPress={() => onTurn(-1)} />}
      {index < count - 1 && <Arrow label="다음 사진" icon="chevron-forward" onFocus={show} onPress={() => onTurn(1)} />}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    right: 20,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: OVER_PICTURES,
  },
  controls: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  badge: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 999,
    backgroundColor: OVER_PICTURES,
  },
  count: { fontSize: 13, lineHeight: 18, fontWeight: 600, fontVariant: ['tabular-nums'], color: '#FFFFFF' },
  arrow: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'box-none' },
  left: { left: 16 },
  right: { right: 16 },
  disc: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: OVER_PICTURES,
  },
})
