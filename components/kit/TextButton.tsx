/*
 * Draws a string as underlined text and hands a press straight to the caller, with no pressed or
 * disabled look of its own.
 */
import { Pressable, StyleSheet } from 'react-native'
import { vs } from './scale'
import { Text } from './Text'
import { useColors } from './theme'

/** A quiet action, drawn as a link. */
export function TextButton({ onPress, children }: { onPress: () => void; children: string }) {
  const colors = useColors()
  // The slop lets a touch count up to 8 beyond the padded box.
  return (
    <Pressable role="button" onPress={onPress} hitSlop={8} style={styles.button}>
      <Text style={[styles.label, { color: colors.stone[500] }]}>{children}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { padding: vs(8) },
  label: { fontSize: 15, fontWeight: 500, textDecorationLine: 'underline' },
})
