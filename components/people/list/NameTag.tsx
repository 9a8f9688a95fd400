/*
 * Draws the given text in a small rounded box with theme colours; it sets no limit on lines, so
 * keeping the text short is up to the caller.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'

/** A short remark beside someone's name. */
export function NameTag({ text }: { text: string }) {
  const { soil, stone } = useColors()
  return (
    <View style={[styles.tag, { backgroundColor: soil[75] }]}>
      <Text style={[styles.text, { color: stone[500] }]}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  tag: { borderRadius: 6, paddingVertical: pv(2), paddingHorizontal: vs(6) },
  text: { fontSize: 12, fontWeight: 600 },
})
