/*
 * Lists labels and values in a filled box, with a palette picked from the theme at each render.
 * Rows are divided by thin rules, and a strong last row, such as a total, gets larger text and a
 * heavier rule.
 */
import { StyleSheet, View } from 'react-native'
import { fvf, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { darkColors, isLight, lightColors, radius, useColors } from '@/components/kit/theme'

/**
 * For the light theme: white text on a deep fill. Labels and rules are the ink's own colour,
 * thinned out.
 */
const LIGHT = {
  fill: lightColors.sage[500],
  ink: '#FFFFFF',
  label: 'rgba(255,255,255,0.62)',
  rule: 'rgba(255,255,255,0.18)',
  strongRule: 'rgba(255,255,255,0.5)',
}
/**
 * For the dark theme, with the same keys, so the box can take either palette without asking which
 * it is.
 */
const DARK = {
  fill: darkColors.soil[900],
  ink: '#1A1D21',
  label: 'rgba(26,29,33,0.62)',
  rule: 'rgba(26,29,33,0.16)',
  strongRule: 'rgba(26,29,33,0.45)',
}

/** What stands in brackets moves to the next line as a whole. */
const withWholeBrackets = (value: string) => value.replace(/\([^)]*\)/g, part => part.replaceAll(' ', '\u00A0'))

/**
 * Labels must differ within a box, as they are the keys of its rows.
 */
type Row = { label: string; value: string; strong?: boolean }

/** The figures of a purchase at a glance, on a ground that is the reverse of the theme's. */
export function SummaryBox({ rows }: { rows: Row[] }) {
  const palette = isLight(useColors()) ? LIGHT : DARK
  // Called only from the second row on. With three rows and the last one strong, the rules are 1
  // and then 2 wide. A strong row further up gets larger text but keeps the thin rule.
  const ruleAbove = ({ strong }: Row, index: number) =>
    strong && index === rows.length - 1
      ? { borderTopWidth: 2, borderTopColor: palette.strongRule }
      : { borderTopWidth: 1, borderTopColor: palette.rule }
  return (
    <View style={[styles.box, { backgroundColor: palette.fill }]}>
      {rows.map((row, index) => {
        const text = row.strong ? styles.strong : styles.plain
        return (
          <View key={row.label} style={[styles.row, row.strong && styles.tall, index > 0 && ruleAbove(row, index)]}>
            <Text style={[text, { color: palette.label }]}>{row.label}</Text>
            <Text style={[text, styles.figure, { color: palette.ink }]}>{withWholeBrackets(row.value)}</Text>
          </View>
        )
      })}
    </View>
  )
}

/**
 * The value fills the rest of the row and is aligned right, so a long one wraps beside its label.
 */
const styles = StyleSheet.create({
  box: { paddingHorizontal: vs(18), paddingVertical: pv(4), borderRadius: radius.lg },
  row: { flexDirection: 'row', gap: vs(16), paddingVertical: pv(12) },
  tall: { paddingVertical: pv(15) },
  plain: { fontSize: fvf(15.4), lineHeight: fvf(22) },
  strong: { fontSize: fvf(16.5), lineHeight: fvf(24), fontWeight: 600 },
  figure: { flex: 1, textAlign: 'right' },
})
