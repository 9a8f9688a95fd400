/*
 * Draws a button in one of three looks and filters its presses. The variant, the theme and the
 * disabled flag are turned by look into a box style and the colours of label and spinner. A press
 * that wasBlindPress reports is dropped; otherwise it reaches the caller, after a haptic if bounce
 * is set. The bounce flag also swaps dimming for the scale handlers.
 */
import type { ReactNode } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { mainButtonFill, radius, type ThemeColors, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { wasBlindPress } from '@/stores/notices/blindPress'
import { usePressBounce } from './press'

type Variant = 'dark' | 'light' | 'outline'
type Props = {
  onPress: () => void
  disabled?: boolean
  /** Draws the spinner beside the label; presses still count unless `disabled`. */
  loading?: boolean
  /**
   * Replaces the children while loading; left out, they stay beside the spinner.
   */
  loadingLabel?: string
  variant?: Variant
  /** A light haptic in place of dimming. */
  bounce?: boolean
  children: ReactNode
}

/**
 * The dark look leaves its disabled state to mainButtonFill. The others change the background from
 * card to soil[25], and outline also moves its border from soil[200] to soil[100]; their label
 * colours don't change.
 */
const look = (variant: Variant, colors: ThemeColors, disabled: boolean) => {
  if (variant === 'dark') {
    return {
      box: mainButtonFill(colors, disabled),
      label: colors.white,
      spinner: colors.white,
    }
  }
  const backgroundColor = disabled ? colors.soil[25] : colors.card
  if (variant === 'light') return { box: { backgroundColor }, label: colors.soil[900], spinner: colors.soil[900] }
  const borderColor = disabled ? colors.soil[100] : colors.soil[200]
  return { box: { backgroundColor, borderWidth: 1, borderColor }, label: colors.stone[500], spinner: colors.soil[900] }
}

/** The main action of a form or flow. */
export function PrimaryButton({
  onPress,
  disabled = false,
  loading = false,
  loadingLabel,
  variant = 'dark',
  bounce = false,
  children,
}: Props) {
  const { box, label, spinner } = look(variant, useColors(), disabled)
  const { scale, pressIn, pressOut } = usePressBounce()
  const press = () => {
    // Comes before the haptic, so that a dropped press isn't felt either.
    if (wasBlindPress()) return
    if (bounce) tapHaptic()
    onPress()
  }
  return (
    <Animated.View style={bounce && { transform: [{ scale }] }}>
      <Pressable
        role="button"
        disabled={disabled}
        onPress={press}
        onPressIn={bounce ? pressIn : undefined}
        onPressOut={bounce ? pressOut : undefined}
        style={({ pressed }) => [styles.button, box, pressed && !bounce && styles.pressed]}
      >
        {loading ? (
          <View style={styles.loading}>
            <Spinner size={28} color={spinner} />
            <Text style={[styles.label, { color: label }]}>{loadingLabel ?? children}</Text>
          </View>
        ) : (
          <Text style={[styles.label, { color: label }]}>{children}</Text>
        )}
      </Pressable>
    </Animated.View>
  )
}

/**
 * A minimum height instead of a fixed one, with a label that may shrink, lets a long text wrap and
 * the button grow.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: pv(64),
    paddingVertical: pv(10),
    paddingHorizontal: vs(8),
    borderRadius: radius.lg,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.85 },
  label: { flexShrink: 1, fontSize: 18, fontWeight: 600, textAlign: 'center' },
  loading: { flexDirection: 'row', alignItems: 'center', gap: vs(10) },
})
