import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, type TextInputProps, View, type ViewStyle } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { MarqueeHint } from '@/components/kit/text/MarqueeText'
import { TextInput } from '@/components/kit/text/TextInput'
import { radius, useColors } from '@/components/kit/theme'

/** The large field of a step. A hint that is too long for it runs by. */
export function OnboardField({ wrapStyle, style, ...props }: TextInputProps & { wrapStyle?: StyleProp<ViewStyle> }) {
  const colors = useColors()
  const [hintScrolls, setHintScrolls] = useState(false)
  const { value, placeholder, multiline } = props
  const hint = (!multiline && value !== undefined && placeholder) || undefined
  const showsHint = value === '' && hintScrolls
  return (
    <View style={[styles.box, { backgroundColor: colors.card }, wrapStyle]}>
      <TextInput
        // Stands in for the placeholder that is withheld below.
        aria-label={showsHint ? placeholder : undefined}
        placeholderTextColor={colors.stone[200]}
        {...props}
        placeholder={showsHint ? undefined : placeholder}
        style={[styles.text, { color: colors.soil[900] }, style]}
      />
      {hint && (
        <MarqueeHint
          text={hint}
          visible={value === ''}
          insets={{ top: pv(15), bottom: pv(15), left: 14, right: 14 }}
          fadeColor={colors.card}
          style={[styles.text, { color: colors.stone[200] }, style]}
          onOverflowChange={setHintScrolls}
        />
      )}
    </View>
  )
}

/** As high as its lines; phones do that by themselves, a browser has to be told. */
const WHOLE = { lineHeight: 28, fieldSizing: 'content' } as const

type FieldButtonProps = {
  placeholder: string
  /** What is asked for, where the placeholder is only an example of it. */
  label?: string
  value: string
  disabled?: boolean
  onPress: () => void
}

/** The field as a button that opens the sheet in which it is filled in. */
export function OnboardFieldButton({ placeholder, label = placeholder, value, disabled, onPress }: FieldButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={value ? `${label} ${value}` : label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <View style={styles.untouchable} aria-hidden>
        <OnboardField
          value={value}
          placeholder={placeholder}
          multiline={value !== ''}
          style={value !== '' && WHOLE}
          editable={false}
          tabIndex={-1}
        />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: radius.md, paddingVertical: pv(15), paddingHorizontal: vs(14) },
  text: { padding: 0, fontSize: 22, fontWeight: 700, includeFontPadding: false },
  pressed: { opacity: 0.7 },
  untouchable: { pointerEvents: 'none' },
})
