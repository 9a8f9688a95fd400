import { StyleSheet } from 'react-native'
import { hs, pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'

/** Tells the writer, and nobody else, that the text below was made by a rule. */
export function PracticeHint() {
  const { soil } = useColors()
  return <Text style={[styles.hint, { color: soil[700] }]}>연습 초안이에요. 편하게 고쳐 주세요.</Text>
}

const styles = StyleSheet.create({
  hint: { marginTop: pv(14), marginHorizontal: spacing.lg + hs(4), fontSize: 14, lineHeight: 20 },
})
