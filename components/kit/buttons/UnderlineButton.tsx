/*
 * Draws its children as coloured text that dims strongly while pressed. The line is the bottom
 * border of a view around the text, not a text decoration, which leaves room for a gap beneath the
 * letters.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

type Props = {
  onPress: () => void
  color?: string
  fontSize?: number
  style?: StyleProp<ViewStyle>
  /**
   * When false, both the border and its gap go.
   */
  underline?: boolean
  /**
   * Stops presses but changes no colour; a caller who wants a disabled look passes color or style.
   */
  disabled?: boolean
  children: ReactNode
}

/** A quiet action that is only a text. */
export function UnderlineButton({
  onPress,
  color,
  fontSize = 14,
  style,
  underline = true,
  disabled = false,
  children,
}: Props) {
  const colors = useColors()
  const ink = color ?? colors.sage[600]
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      hitSlop={8}
      style={({ pressed }) => [styles.button, pressed && styles.pressed, style]}
    >
      <View style={underline && [styles.line, { borderColor: ink }]}>
        <Text style={[styles.text, { color: ink, fontSize }]}>{children}</Text>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { alignItems: 'center' },
  pressed: { opacity: 0.2 },
  line: { paddingBottom: vs(4), borderBottomWidth: 1 },
  text: { fontWeight: 600 },
})
