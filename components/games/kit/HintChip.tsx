/*
 * Draws a hint as a rounded chip that grows in height when its text wraps, in a text colour chosen
 * by the caller.
 */
import { StyleSheet, View } from 'react-native'
import { gv } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { colors, fonts } from '@/components/kit/theme'

/**
 * Half of it is the corner radius, so a chip at its least height has fully round ends.
 */
export const HINT_CHIP_H = gv(39)

export const HintChip = ({ text, color }: { text: string; color: string }) => (
  <View style={styles.chip}>
    <Text style={[styles.text, { color }]}>{text}</Text>
  </View>
)

const styles = StyleSheet.create({
  chip: {
    minHeight: HINT_CHIP_H,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: gv(16),
    paddingVertical: 4,
    borderRadius: HINT_CHIP_H / 2,
    backgroundColor: colors.soil[25],
  },
  text: { fontFamily: fonts.semibold, fontSize: 15, textAlign: 'center' },
})
