/*
 * Draws the round plus button that adds a person, with two separate animations. A press gives a
 * haptic tick, pulses the disc and calls onPress, while the plus inside spins by itself after the
 * list rows have risen in. A new playKey is what schedules that spin.
 */
import { type Ref, useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing, Pressable, StyleSheet, type View } from 'react-native'
import { pulse } from '@/components/kit/buttons/press'
import { RISE_MAX, RISE_MS, RISE_STEP_MS } from '@/components/kit/motion/RiseIn'
import { PlusIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'

export const ADD_BUTTON_SIZE = vs(32)
const SPIN_MS = 1500

type Props = {
  ref: Ref<View>
  /** How many rows rise in on the screen, and which time: the plus spins once they have arrived. */
  rising: { rows: number; playKey: number } | null
  onPress: () => void
}

export function AddPersonButton({ ref, rising, onPress }: Props) {
  const colors = useColors()
  const [scale] = useState(() => new Animated.Value(1))
  const [turn] = useState(() => new Animated.Value(0))

  const spin = () => {
    turn.setValue(0)
    Animated.timing(turn, {
      toValue: 1,
      duration: SPIN_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    }).start()
  }
  // As an effect event this reads the current row count without making it a dependency, so a
  // changed count alone does not restart the timer.
  const spinOnceRisen = useEffectEvent(() => {
    // The wait grows with the rows up to RISE_MAX - 1 steps. With no rows it is RISE_MS + 100 ms,
    // with three rows it is three steps longer.
    const steps = Math.min(rising?.rows ?? 0, RISE_MAX - 1)
    return setTimeout(spin, steps * RISE_STEP_MS + RISE_MS + 100)
  })
  const playKey = rising?.playKey
  useEffect(() => {
    if (playKey === undefined) return
    const timer = spinOnceRisen()
    // A new playKey or unmounting cancels a spin that has not started yet.
    return () => clearTimeout(timer)
  }, [playKey])

  const bounceAddBtn = () => {
    tapHaptic()
    pulse(scale)
    onPress()
  }
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '1800deg'] })
  // One run makes five full turns. The plus is largest at half of the progress, not of the time:
  // with the cubic ease-out that is about 310 ms into the 1500.
  const swell = turn.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1.3, 1] })
  return (
    <Pressable ref={ref} role="button" aria-label="소중한 사람 추가" hitSlop={10} onPress={bounceAddBtn}>
      <Animated.View style={[styles.disc, { backgroundColor: colors.sage[500], transform: [{ scale }] }]}>
        <Animated.View style={{ transform: [{ rotate }, { scale: swell }] }}>
          <PlusIcon size={vs(20)} color={colors.white} />
        </Animated.View>
      </Animated.View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  disc: {
    width: ADD_BUTTON_SIZE,
    height: ADD_BUTTON_SIZE,
    borderRadius: ADD_BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
