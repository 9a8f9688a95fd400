/*
 * Puts a short chip beside a sentence. Two independent flags set the look: one fills the chip, the
 * other greys the writing.
 */
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

type Props = { chip: string; isDone: boolean; isGreyed?: boolean; children: string }

/** One fact about the sealing of a will, behind a chip that is filled once it holds. */
export function SealLine({ chip, isDone, isGreyed, children }: Props) {
  const { sage, soil, stone, white } = useColors()
  // Colours the sentence, and the chip's text too while the chip is unfilled. On a filled chip the
  // text is white even when the line is greyed.
  const color = isGreyed ? stone[500] : soil[900]
  // The filled chip keeps a border in its own colour, so both states are the same size.
  const look = isDone ? { backgroundColor: sage[500], borderColor: sage[500] } : { borderColor: soil[200] }
  return (
    <View style={styles.line}>
      <View style={[styles.chip, look]}>
        <Text style={[styles.chipText, { color: isDone ? white : color }]}>{chip}</Text>
      </View>
      <Text style={[styles.text, { color }]}>{children}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: vs(10) },
  chip: { paddingVertical: pv(4), paddingHorizontal: vs(10), borderWidth: 1, borderRadius: radius.full },
  chipText: { fontSize: 13, lineHeight: 18, fontWeight: 600 },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 20, fontWeight: 500 },
})
