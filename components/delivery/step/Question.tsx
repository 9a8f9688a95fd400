import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'

/** Between the step's content and the edge of the screen. */
export const STEP_MARGIN = hs(25)

/** One of the things that the step asks, with what answers it at its right. */
export function Question({ text, children }: { text: string; children?: ReactNode }) {
  const { soil } = useColors()
  return (
    <View style={styles.row}>
      <Text role="heading" style={[styles.text, { color: soil[900] }]}>
        {text}
      </Text>
      {children}
    </View>
  )
}

export function Rule() {
  const { soil } = useColors()
  return <View style={[styles.rule, { backgroundColor: soil[100] }]} />
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: vs(8),
    minHeight: pv(68),
    marginHorizontal: STEP_MARGIN,
  },
  text: { flexShrink: 1, fontFamily: fonts.display, fontSize: fv(21), lineHeight: fv(30), letterSpacing: -0.4 },
  rule: { height: 1, marginHorizontal: STEP_MARGIN },
})
