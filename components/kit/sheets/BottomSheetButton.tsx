/*
 * Draws the buttons at the end of a sheet and shares out the width between them. Both kinds get
 * their taps from `useReliableTap`: its gesture goes to the `TapDetector`, the rest of what it
 * returns to the `Pressable` inside, and both are told when the button is off. The primary one
 * also checks the wheels at the moment of the press and trades its content for a spinner while
 * loading.
 */
import { Children, type ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useReliableTap } from '@/components/kit/buttons/reliableTap'
import { isWheelRolling } from '@/components/kit/pickers/wheel'
import { pv, vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { mainButtonFill, radius, useColors } from '@/components/kit/theme'
import { TapDetector } from '@/device/input/touch/gestures'

/** The label of a primary button, for one that holds more than a text. */
export function BottomSheetButtonText({ color = '#fff', children }: { color?: string; children: ReactNode }) {
  return <Text style={[styles.label, { color }]}>{children}</Text>
}

/**
 * True for strings and numbers, also mixed, as in `Save {3}`. `toArray` leaves out null and
 * booleans, and no children at all count as text too.
 */
const isText = (children: ReactNode) => Children.toArray(children).every(child => typeof child !== 'object')

type Props = {
  onPress: () => void
  disabled?: boolean
  /** Shows a spinner and takes no taps. */
  loading?: boolean
  /**
   * Stands beside the spinner; without it the button's own text stays there.
   */
  loadingLabel?: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The main action of a sheet. It takes what is on the sheet's wheels, so they have to stand. */
export function BottomSheetButton({
  onPress,
  disabled = false,
  loading = false,
  loadingLabel,
  style,
  children,
}: Props) {
  const colors = useColors()
  const press = () => {
    // A press while a wheel rolls is dropped, not kept for later: the user has to press again.
    if (!isWheelRolling()) onPress()
  }
  const { gesture, ...touch } = useReliableTap(press, disabled || loading)
  const text = isText(children) ? children : null
  // Children that aren't plain text give null here. They are then drawn as they are, or give way
  // to the spinner alone while loading.
  const label = loading ? (loadingLabel ?? text) : text
  return (
    <TapDetector gesture={gesture}>
      <Pressable
        role="button"
        disabled={disabled || loading}
        style={({ pressed }) => [
          styles.primary,
          mainButtonFill(colors, disabled && !loading),
          pressed && styles.pressed,
          style,
        ]}
        {...touch}
      >
        {loading && <Spinner size={22} color="#fff" />}
        {label ? <BottomSheetButtonText>{label}</BottomSheetButtonText> : !loading && children}
      </Pressable>
    </TapDetector>
  )
}

type SecondaryProps = { onPress: () => void; textColor?: string; disabled?: boolean; children: ReactNode }

/** The quiet action beside a primary one. */
export function BottomSheetSecondaryButton({ onPress, textColor, disabled = false, children }: SecondaryProps) {
  const colors = useColors()
  // No look at the wheels here: this action goes through while they roll.
  const { gesture, ...touch } = useReliableTap(onPress, disabled)
  return (
    <TapDetector gesture={gesture}>
      <Pressable
        role="button"
        disabled={disabled}
        style={({ pressed }) => [
          styles.secondary,
          { backgroundColor: colors.card, borderColor: colors.soil[200] },
          pressed && styles.secondaryPressed,
          disabled && styles.disabled,
        ]}
        {...touch}
      >
        <BottomSheetButtonText color={textColor ?? colors.stone[500]}>{children}</BottomSheetButtonText>
      </Pressable>
    </TapDetector>
  )
}

type RowProps = { lastShare?: number; isReversed?: boolean; children: ReactNode }

/** Buttons side by side, each as wide as the others; the last is `lastShare` times as wide. Reversed, the first stands right. */
export const BottomSheetButtonRow = ({ lastShare = 1, isReversed, children }: RowProps) => {
  // Without the gaps that a condition leaves (`false`, null), so that the last index belongs to a
  // button that is there. Two buttons with a `lastShare` of 2 get one and two thirds of the room
  // beside the gap.
  const buttons = Children.toArray(children)
  return (
    <View style={[styles.row, isReversed && styles.reversed]}>
      {Children.map(buttons, (button, index) => (
        <View style={{ flex: index === buttons.length - 1 ? lastShare : 1 }}>{button}</View>
      ))}
    </View>
  )
}

/**
 * Both kinds have the same height and corners, so that they match in a row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: vs(8) },
  reversed: { flexDirection: 'row-reverse' },
  primary: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: vs(8),
    height: pv(64),
    paddingHorizontal: vs(8),
    borderRadius: radius.lg,
  },
  pressed: { opacity: 0.85 },
  label: { flexShrink: 1, fontSize: 18, fontWeight: 600, textAlign: 'center' },
  secondary: {
    alignItems: 'center',
    justifyContent: 'center',
    height: pv(64),
    paddingHorizontal: vs(8),
    borderRadius: radius.lg,
    borderWidth: 1,
  },
  secondaryPressed: { opacity: 0.7 },
  disabled: { opacity: 0.45 },
})
