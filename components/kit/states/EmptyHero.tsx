import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { pv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'

type Props = {
  headline: string
  /** A line break starts a new line. */
  sub?: string
  /** Puts other paddings in the place of the block's own. */
  style?: StyleProp<ViewStyle>
  large?: boolean
}

/** Fills the place of a list that has nothing in it yet. */
export function EmptyHero({ headline, sub, style, large }: Props) {
  const { soil, stone } = useColors()
  return (
    <View style={[styles.block, style]}>
      <Text style={[styles.headline, large && styles.large, { color: soil[900] }]}>{headline}</Text>
      {sub && <Text style={[styles.sub, { color: stone[500] }]}>{sub}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: pv(16), paddingTop: pv(72), paddingBottom: pv(72) },
  headline: { fontFamily: fonts.letter, fontSize: 28, lineHeight: 40, letterSpacing: -1, textAlign: 'center' },
  large: { fontSize: 36, lineHeight: 50 },
  sub: { fontSize: 15, lineHeight: 23, textAlign: 'center' },
})
