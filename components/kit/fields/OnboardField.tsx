import { Pressable, StyleSheet } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { largePromptColorOf, radius, useColors } from '@/components/kit/theme'

type Props = {
  placeholder: string
  /** What is asked for, where the placeholder is only an example of it. */
  label?: string
  value: string
  disabled?: boolean
  onPress: () => void
}

/** The large field of a step, which opens the sheet in which it is filled in. A hint that is too long for it runs by. */
export function OnboardFieldButton({ placeholder, label = placeholder, value, disabled, onPress }: Props) {
  const colors = useColors()
  return (
    <Pressable
      role="button"
      aria-label={value ? `${label} ${value}` : label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.box, { backgroundColor: colors.card }, pressed && styles.pressed]}
    >
      {value ? (
        <Text style={[styles.text, { color: colors.soil[900] }]}>{value}</Text>
      ) : (
        <MarqueeText
          fill={false}
          fadeColor={colors.card}
          startDelay={1200}
          style={[styles.text, { color: largePromptColorOf(colors) }]}
        >
          {placeholder}
        </MarqueeText>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: radius.md, paddingVertical: pv(15), paddingHorizontal: vs(14) },
  text: { fontSize: 22, lineHeight: 28, fontWeight: 700, includeFontPadding: false },
  pressed: { opacity: 0.7 },
})
