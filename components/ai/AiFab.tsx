/*
 * Draws a round floating button whose star gives way to a cross while a column of choices fans out
 * above it. The caller owns `isOpen`; a press is only reported, and the animation follows when the
 * prop changes. One spring value, `opening`, drives the star, the cross and the choices, so they
 * move together. The same button element is rendered on the screen and again inside the modal
 * window, and both copies share their animated values.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { useLoop } from '@/components/kit/motion/loop'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { hs, useContentWidth, vs } from '@/components/kit/scale'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { Text } from '@/components/kit/text/Text'
import { isLight, radius, SPARKLE_COLOR, spacing, type ThemeColors, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'

export const FAB_SIZE = vs(64)
export const FAB_RIGHT = spacing.lg + hs(12)
/**
 * The gap between neighbours in the column. Were `FAB_SIZE` 64 and `bottom` 20, the choices would
 * stand at 90, 160 and 230.
 */
const GAP = 6

/**
 * Shared by the button and the choices. A dark theme needs a much stronger shadow for it to show
 * at all.
 */
const floating = (colors: ThemeColors) => ({
  backgroundColor: colors.card,
  boxShadow: isLight(colors) ? '0 4px 12px rgba(13,11,9,0.15)' : '0 6px 14px rgba(0,0,0,0.6)',
})

/**
 * The colour doesn't depend on the theme, so one element made outside the components serves both
 * the resting and the spinning star.
 */
const STAR = <SparkleIcon size={vs(36)} color={SPARKLE_COLOR} />

/**
 * Two full turns end where they began, so the jump from 720 back to 0 degrees can't be seen. It is
 * a component of its own so that the loop is mounted only while the star is in sight.
 */
function SpinningStar() {
  const spin = useLoop({ toValue: 1, duration: 2600, easing: Easing.inOut(Easing.ease), pauseMs: 2000 })
  const rotate = spin.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '720deg'] })
  return <Animated.View style={{ transform: [{ rotate }] }}>{STAR}</Animated.View>
}

type Props = {
  bottom: number
  /** They fan out above the button while it is open, the first one nearest. */
  choices: { label: string; onPress: () => void }[]
  isOpen: boolean
  /** The star spins only while it can be seen. */
  isInSight: boolean
  /**
   * Also called when the button is pressed while open, since it lies in the window too; the caller
   * has to tell the two cases apart.
   */
  onPress: () => void
  /**
   * Called for a tap on the dark area and for the system's request to close, such as Android's
   * back button. Choosing something doesn't call it, so a choice has to change `isOpen` itself.
   */
  onClose: () => void
}

/** The round button with the star, which turns into a cross while its choices show. */
export function AiFab({ bottom, choices, isOpen, isInSight, onPress, onClose }: Props) {
  const colors = useColors()
  const width = useContentWidth()
  const [opening] = useState(() => new Animated.Value(0))
  const [scale] = useState(() => new Animated.Value(1))
  // A change of `isOpen` halfway through starts a new spring from wherever the value stands, so
  // the button turns back without a jump.
  useEffect(() => spring(opening, isOpen ? 1 : 0, { speed: 30, bounciness: 16 }).start(), [opening, isOpen])

  // Wraps a handler so that the haptic comes first.
  const tapped = (act: () => void) => () => {
    tapHaptic()
    act()
  }
  // The dip and the rebound are decoration: `onPress` is called at once and doesn't wait for them.
  const press = () => {
    const dip = Animated.timing(scale, { toValue: 0.6, duration: 80, useNativeDriver: NATIVE_DRIVER })
    Animated.sequence([dip, spring(scale, 1, { speed: 30, bounciness: 22 })]).start()
    onPress()
  }
  // A spring swings beyond its ends, where nothing must show upside down.
  const grown = opening.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolateLeft: 'clamp' })
  // The opposite of `grown`, clamped at the other end. At 1.1 the cross swells to 1.1 while the
  // star stays at 0; at -0.1 the star swells to 1.1 while the cross stays at 0.
  const shrunk = opening.interpolate({ inputRange: [0, 1], outputRange: [1, 0], extrapolateRight: 'clamp' })
  // No clamp here, as turning a little beyond 360 degrees does no harm. A full turn leaves the
  // cross upright.
  const rotate = opening.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
  const bar = [styles.bar, { backgroundColor: colors.soil[900] }]
  const button = (
    <Animated.View style={[styles.place, { bottom, transform: [{ scale }] }]}>
      <Pressable
        role="button"
        aria-label="AI 도움"
        aria-expanded={isOpen}
        onPress={tapped(press)}
        style={[styles.button, floating(colors)]}
      >
        <Animated.View style={{ transform: [{ scale: shrunk }] }}>{isInSight ? <SpinningStar /> : STAR}</Animated.View>
        <Animated.View style={[styles.cross, { transform: [{ scale: grown }, { rotate }] }]}>
          <View style={[bar, { transform: [{ rotate: '45deg' }] }]} />
          <View style={[bar, { transform: [{ rotate: '-45deg' }] }]} />
        </Animated.View>
      </Pressable>
    </Animated.View>
  )
  // The column takes the content width, so `right` is measured from the content's edge and not
  // from the window's. Labels serve as keys and must differ from each other.
  return (
    <>
      {button}
      {/* Only a window of its own darkens the screen up to its edges. The button lies in it once more, above the dark. */}
      <AppModal
        aria-label="AI 도움"
        visible={isOpen}
        transparent
        animationType="fade"
        makesWay
        onRequestClose={onClose}
      >
        {/* No button: the window would give it the focus, and a screen reader would say nothing. */}
        <View
          aria-hidden
          onStartShouldSetResponder={() => true}
          onResponderRelease={tapped(onClose)}
          style={styles.dim}
        />
        <View style={[styles.column, { width }]}>
          {choices.map(({ label, onPress }, place) => (
            <Animated.View
              key={label}
              style={[
                styles.place,
                { bottom: bottom + (place + 1) * (FAB_SIZE + GAP), opacity: grown },
                { transform: [{ translateY: Animated.multiply(shrunk, 24) }, { scale: grown }] },
              ]}
            >
              <Pressable role="button" onPress={tapped(onPress)} style={[styles.pill, floating(colors)]}>
                <Text style={[styles.label, { color: colors.soil[900] }]}>{label}</Text>
              </Pressable>
            </Animated.View>
          ))}
          {button}
        </View>
      </AppModal>
    </>
  )
}

/**
 * `box-none` on the column lets a tap between the choices reach the dark layer and close the menu.
 * A bar 2 high at top 14 has its middle at 15, the centre of the 30 by 30 cross, so both bars turn
 * about the same point.
 */
const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(13,11,9,0.45)' },
  column: { flex: 1, alignSelf: 'center', pointerEvents: 'box-none' },
  place: { position: 'absolute', right: FAB_RIGHT },
  button: {
    width: FAB_SIZE,
    height: FAB_SIZE,
    borderRadius: radius.full,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: { position: 'absolute', width: 30, height: 30 },
  bar: { position: 'absolute', top: 14, width: 30, height: 2, borderRadius: 1 },
  pill: { height: FAB_SIZE, paddingHorizontal: hs(20), borderRadius: radius.full, justifyContent: 'center' },
  label: { fontSize: 20, fontWeight: 500 },
})
