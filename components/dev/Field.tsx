/*
 * Stacks a label, a text input and an optional hint, and gives the label to the input as its
 * accessible name too.
 */
import { StyleSheet, type TextInputProps, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { TextInput } from '@/components/kit/text/TextInput'
import { radius, useColors } from '@/components/kit/theme'

/** A labelled field of a form. */
export function Field({ label, hint, ...input }: TextInputProps & { label: string; hint?: string }) {
  const colors = useColors()
  // The caller's props are spread last, so a `style` or `aria-label` passed in replaces the one
  // set here and isn't merged with it.
  return (
    <View style={styles.field}>
      <Text style={[styles.label, { color: colors.soil[600] }]}>{label}</Text>
      <TextInput
        aria-label={label}
        style={[styles.input, { backgroundColor: colors.card, color: colors.soil[900] }]}
        {...input}
      />
      {hint && <Text style={[styles.hint, { color: colors.stone[500] }]}>{hint}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: vs(8) },
  label: { fontSize: 14, fontWeight: 500 },
  input: { height: pv(60), borderRadius: radius.lg, paddingHorizontal: vs(18), fontSize: 20, fontWeight: 500 },
  hint: { fontSize: 14, lineHeight: 20 },
})
