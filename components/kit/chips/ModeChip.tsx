import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { SPARKLE_COLOR, useColors } from '@/components/kit/theme'

type Props = {
  label: string
  red?: boolean
  /** The neon accent; wins over `red`. */
  sparkle?: boolean
  translucent?: boolean
  style?: StyleProp<ViewStyle>
}

/** A short word on a letter's or gift's card, such as 곧 or 안 읽음. */
export function ModeChip({ label, red, sparkle, translucent, style }: Props) {
  const colors = useColors()
  const fill = sparkle ? SPARKLE_COLOR : red ? colors.red[600] : colors.sage[500]
  return (
    <View style={[styles.chip, { backgroundColor: translucent ? `${fill}70` : fill }, style]}>
      <Text style={[styles.label, sparkle && styles.onSparkle]}>{label}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  chip: { borderRadius: 6, paddingVertical: pv(2), paddingHorizontal: vs(6) },
  label: { fontSize: 13, fontWeight: 600, color: '#FFFFFF' },
  onSparkle: { color: '#191F28' },
})
