import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { fv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { BRAND_NAME } from '@/domain/serviceSender'

type Props = { color: string; style: StyleProp<TextStyle> }

/** The small print at the foot of a card's face. */
export const BrandLine = ({ color, style }: Props) => (
  <Text style={[styles.line, { color }, style]}>© {BRAND_NAME}</Text>
)

const styles = StyleSheet.create({ line: { fontSize: fv(11), lineHeight: fv(15) } })
