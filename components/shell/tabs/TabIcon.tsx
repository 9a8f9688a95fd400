/*
 * Draws the icon of a tab and plays a short bounce of its scale whenever onTabPress tells of a
 * press, along a curve that is sampled once for all icons.
 */
import { type ComponentProps, useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { TabBarIcon } from '@/components/kit/pictures/icons'
import { vs } from '@/components/kit/scale'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { onTabPress } from './tabPress'

const BOUNCE_MS = 440

/** Up quickly, then a swing that dies away. */
const scaleAt = (t: number) => {
  // Rises fast and slows towards 1.28: at t = 0.1 it is 1 + 0.28 * 0.75 = 1.21. The swing below
  // starts from the same 1.28, so the two parts join without a jump.
  if (t <= 0.2) return 1 + 0.28 * (1 - (1 - t / 0.2) ** 2)
  const swing = (t - 0.2) / 0.8
  return 1 + 0.28 * Math.exp(-5.2 * swing) * Math.cos(2 * Math.PI * 1.3 * swing)
}
const MOMENTS = Array.from({ length: 21 }, (_, i) => i / 20)
/**
 * interpolate takes lists of numbers, hence the samples. The swing would end a trace below 1, so
 * the last is set to exactly 1, which is also the scale at 0: going back to the start from rest
 * shows no jump.
 */
const BOUNCE = { inputRange: MOMENTS, outputRange: MOMENTS.map(t => (t === 1 ? 1 : scaleAt(t))) }

type Props = { tab: string; art: ComponentProps<typeof TabBarIcon>['name']; color: string; focused: boolean }

/** The picture of a tab, which jumps at every press. */
export function TabIcon({ tab, art, color, focused }: Props) {
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(
    () =>
      onTabPress(tab, () => {
        // setValue also stops a bounce that is still running, so a quick second press starts over.
        progress.setValue(0)
        Animated.timing(progress, {
          toValue: 1,
          duration: BOUNCE_MS,
          easing: Easing.linear,
          useNativeDriver: NATIVE_DRIVER,
        }).start()
      }),
    [tab, progress],
  )
  return (
    <Animated.View style={{ transform: [{ scale: progress.interpolate(BOUNCE) }] }}>
      <TabBarIcon name={art} size={vs(28)} color={color} filled={focused} />
    </Animated.View>
  )
}
