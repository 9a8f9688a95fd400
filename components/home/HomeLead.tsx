/*
 * Draws a heading in the letter font and the theme's darkest soil colour; the caller's `style`
 * comes last, so it can override the colour, margins and sizes set here.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { fv, hs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'

/** The question that opens a part of home. */
export const HomeLead = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) => (
  <Text role="heading" style={[styles.lead, { color: useColors().soil[900] }, style]}>
    {text}
  </Text>
)

const styles = StyleSheet.create({
  lead: {
    marginHorizontal: hs(26),
    fontFamily: fonts.letter,
    fontSize: fv(30),
    lineHeight: fv(42),
    letterSpacing: -1.5,
  },
})
