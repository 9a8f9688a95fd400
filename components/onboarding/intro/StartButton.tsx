/*
 * Places a pill in the lower part of the window and scales it by two values multiplied: `entry`
 * springs from 0 to 1 on mount, `press` dips to 0.9 and comes back on a tap. As they are separate,
 * a tap during the entrance doesn't cut it short.
 */
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { gv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, lightColors } from '@/components/kit/theme'
import { useWindowSize } from '@/device/drawing/windowSize'
import { mediumHaptic } from '@/device/system/haptics'

const HEIGHT = gv(100)

/** The button that springs in at the end of onboarding. */
export function StartButton({ onPress }: { onPress: () => void }) {
  const { height } = useWindowSize()
  const [entry] = useState(() => new Animated.Value(0))
  const [press] = useState(() => new Animated.Value(1))
  useEffect(() => spring(entry, 1, { speed: 16, bounciness: 18 }).start(), [entry])

  // In a window 1000 high with a button of 100, a button centred at 724 leaves 226 below it; 0.8
  // of that is kept, which puts the top at 719.2.
  const spaceBelow = height - (0.724 * height + HEIGHT / 2)
  return (
    <Animated.View
      style={[
        styles.slot,
        { top: height - 0.8 * spaceBelow - HEIGHT, transform: [{ scale: Animated.multiply(entry, press) }] },
      ]}
    >
      <Pressable
        role="button"
        onPress={() => {
          mediumHaptic()
          Animated.sequence([
            spring(press, 0.9, { speed: 40, bounciness: 0 }),
            spring(press, 1, { speed: 14, bounciness: 16 }),
          ]).start()
          // Called at once, without waiting for the springs to end.
          onPress()
        }}
        style={styles.pill}
      >
        <Text style={styles.label}>벨루 시작하기</Text>
      </Pressable>
    </Animated.View>
  )
}

/**
 * The slot spans the whole width, so box-none lets touches beside the pill through.
 */
const styles = StyleSheet.create({
  slot: { position: 'absolute', left: 0, right: 0, height: HEIGHT, alignItems: 'center', pointerEvents: 'box-none' },
  pill: {
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    paddingHorizontal: 30,
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 8px 24px rgba(0,0,0,0.14)',
  },
  label: { fontFamily: fonts.medium, fontSize: 20, letterSpacing: -0.5, color: lightColors.soil[900] },
})
