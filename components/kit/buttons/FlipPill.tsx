import { useEffect, useState } from 'react'
import { Animated, Easing, LayoutAnimation, Pressable, StyleSheet } from 'react-native'
import { gv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, fonts, radius } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { mediumHaptic } from '@/device/system/haptics'

export const FLIP_PILL_H = gv(100)
const HALF_FLIP_MS = 200
const RESIZE = { duration: 380, update: { type: 'spring', springDamping: 0.7 } } as const

const spring = (value: Animated.Value, toValue: number, speed: number, bounciness: number) =>
  Animated.spring(value, { toValue, speed, bounciness, useNativeDriver: NATIVE_DRIVER })

function createPill(setLabel: (label: string) => void) {
  const scale = new Animated.Value(0)
  const pressScale = new Animated.Value(1)
  const flip = new Animated.Value(0)
  let isGone = false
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
    setLabel,
    /** Springs up out of nothing; before the first time the pill can't be seen. */
    pop: (speed = 11, bounciness = 26) => {
      scale.setValue(0.01)
      spring(scale, 1, speed, bounciness).start()
    },
    bounce: () => Animated.sequence([spring(pressScale, 0.9, 40, 0), spring(pressScale, 1, 14, 16)]).start(),
    /** Turns the label away and another one in, with a jolt. */
    flipTo: async (label: string) => {
      await turn(1, Easing.in(Easing.cubic))
      if (isGone) return
      LayoutAnimation.configureNext(RESIZE)
      setLabel(label)
      mediumHaptic()
      Animated.sequence([spring(scale, 0.92, 40, 0), spring(scale, 1, 12, 22)]).start()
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

type Props = { pill: Pick<ReturnType<typeof useFlipPill>, 'label' | 'boxStyle' | 'labelStyle'>; onPress: () => void }

/** The one large button on a page of liquid, whose label turns over like a card. */
export function FlipPill({ pill: { label, boxStyle, labelStyle }, onPress }: Props) {
  return (
    <Animated.View style={[styles.box, boxStyle]}>
      <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.pill, pressed && styles.pressed]}>
        <Animated.View style={labelStyle}>
          <Text aria-live="polite" style={styles.label}>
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
  pressed: { opacity: 0.85 },
  label: { fontFamily: fonts.medium, fontSize: 20, textAlign: 'center', color: colors.soil[900] },
})
