/*
 * Draws a round button that leads back, and answers each press with a haptic tap and a pulse of
 * its chevron before it navigates. A caller may pass its own `onPress`; otherwise `backOr` goes
 * back, or shows the tabs where there is nothing to go back to.
 */
import { useState } from 'react'
import { Animated, Pressable, StyleSheet } from 'react-native'
import { pulse } from '@/components/kit/buttons/press'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { vs } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { withRo } from '@/domain/korean/koreanParticles'
import { backOr } from './startAt'

/**
 * No label and 뒤로 are both read out as 뒤로가기, 닫기 stays as it is, and another label is joined to
 * 뒤로가기 through `withRo`.
 */
function spoken(label = '뒤로') {
  if (label === '닫기') return label
  return label === '뒤로' ? '뒤로가기' : `${withRo(label)} 뒤로가기`
}

/** The round back button; `label` names where it leads, is 뒤로 where that may be anywhere, or 닫기. */
export function NavBack({ label, onPress = () => backOr('/(tabs)') }: { label?: string; onPress?: () => void }) {
  const { card, sage } = useColors()
  // Made once and kept in state: a new value at each render would detach the chevron from a pulse
  // that is still running.
  const [scale] = useState(() => new Animated.Value(1))
  return (
    <Pressable
      role="button"
      aria-label={spoken(label)}
      hitSlop={8}
      style={[styles.button, { backgroundColor: card }]}
      onPress={() => {
        tapHaptic()
        pulse(scale)
        onPress()
      }}
    >
      <Animated.View style={[styles.chevron, { transform: [{ scale }] }]}>
        <FontIcon name="chevron-back" size={vs(24)} color={sage[600]} />
      </Animated.View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { width: vs(44), height: vs(44), borderRadius: vs(22), alignItems: 'center', justifyContent: 'center' },
  chevron: { left: -2 },
})
