import { useEffect, useState } from 'react'
import { Animated, Easing, LayoutAnimation, Pressable, StyleSheet } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { gv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, fonts, radius } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { mediumHaptic } from '@/device/system/haptics'

export const FLIP_PILL_H = gv(100)
export const COMPACT_PILL_H = gv(56)
const HALF_FLIP_MS = 200
const RESIZE = { duration: 380, update: { type: 'spring', springDamping: 0.7 } } as const

function createPill(setLabel: (label: string) => void) {
  const scale = new Animated.Value(0)
  const pressScale = new Animated.Value(1)
  const flip = new Animated.Value(0)
  let isGone = false
  /** Of two labels that are on their way, the later one stays. */
  let changes = 0
  const turn = (toValue: number, easing: typeof Easing.cubic) =>
    new Promise(done =>
      Animated.timing(flip, { toValue, easing, duration: HALF_FLIP_MS, useNativeDriver: NATIVE_DRIVER }).start(done),
    )
  const rotateX = flip.interpolate({ inputRange: [-1, 1], outputRange: ['-90deg', '90deg'] })
  return {
    mount: () => {
      isGone = false
      return () => {
        isGone = true
      }
    },
    /** What plays a sequence asks this after each wait. */
    isGone: () => isGone,
    boxStyle: { transform: [{ scale: Animated.multiply(scale, pressScale) }] },
    labelStyle: {
      opacity: flip.interpolate({ inputRange: [-1, -0.5, 0.5, 1], outputRange: [0, 1, 1, 0] }),
      transform: [{ perspective: 800 }, { rotateX }],
    },
    setLabel: (label: string) => {
      changes++
      flip.setValue(0)
      setLabel(label)
    },
    /** Springs up out of nothing; before the first time the pill can't be seen. */
    pop: (speed = 11, bounciness = 26) => {
      scale.setValue(0.01)
      spring(scale, 1, { speed, bounciness }).start()
    },
    bounce: () =>
      Animated.sequence([
        spring(pressScale, 0.9, { speed: 40, bounciness: 0 }),
        spring(pressScale, 1, { speed: 14, bounciness: 16 }),
      ]).start(),
    bigBounce: () =>
      Animated.sequence([
        spring(pressScale, 0.75, { speed: 50, bounciness: 0 }),
        spring(pressScale, 1.18, { speed: 18, bounciness: 24 }),
        spring(pressScale, 1, { speed: 14, bounciness: 14 }),
      ]).start(),
    /** Turns the label away and another one in, with a jolt that is felt and seen. */
    flipTo: async (label: string, { haptic = true, pop = true } = {}) => {
      const change = ++changes
      await turn(1, Easing.in(Easing.cubic))
      if (isGone || change !== changes) return
      LayoutAnimation.configureNext(RESIZE)
      setLabel(label)
      if (haptic) mediumHaptic()
      if (pop)
        Animated.sequence([
          spring(scale, 0.92, { speed: 40, bounciness: 0 }),
          spring(scale, 1, { speed: 12, bounciness: 22 }),
        ]).start()
      flip.setValue(-1)
      await turn(0, Easing.out(Easing.cubic))
    },
  }
}

/** The label and the moves of a `FlipPill`. */
export function useFlipPill(firstLabel = '') {
  const [label, setLabel] = useState(firstLabel)
  const [{ mount, ...pill }] = useState(() => createPill(setLabel))
  useEffect(mount, [mount])
  return { ...pill, label }
}

type Props = {
  pill: Pick<ReturnType<typeof useFlipPill>, 'label' | 'boxStyle' | 'labelStyle'>
  /** Without it the pill only says something. */
  onPress?: () => void
  /** Small enough to stand above a keyboard. */
  compact?: boolean
}

/** The one large button on a page of liquid, whose label turns over like a card. */
export function FlipPill({ pill: { label, boxStyle, labelStyle }, onPress, compact }: Props) {
  return (
    <Animated.View style={[styles.box, boxStyle]}>
      <Pressable
        role="button"
        disabled={!onPress}
        onPress={onPress}
        style={({ pressed }) => [styles.pill, compact && styles.compact, pressed && styles.pressed]}
      >
        <Animated.View style={labelStyle}>
          <Text aria-live="polite" style={[styles.label, compact && styles.compactLabel]}>
            {label}
          </Text>
        </Animated.View>
      </Pressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  box: { alignSelf: 'center', maxWidth: '100%' },
  pill: {
    height: FLIP_PILL_H,
    justifyContent: 'center',
    paddingHorizontal: 30,
    borderRadius: radius.full,
    backgroundColor: colors.white,
  },
  // It may stand above the liquid, white on white.
  compact: { height: COMPACT_PILL_H, paddingHorizontal: 22, boxShadow: '0 4px 16px rgba(13,11,9,0.12)' },
  compactLabel: { fontSize: 18 },
  pressed: { opacity: 0.85 },
  label: { fontFamily: fonts.medium, fontSize: 20, textAlign: 'center', color: colors.soil[900] },
})
