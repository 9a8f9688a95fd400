/*
 * Holds the building blocks that the habit sections share: a titled section, the card inside it,
 * and the kinds of text, rows and legends that fill the card. Each block takes its colours from
 * the theme as it renders, so callers pass only content, and for a legend the colour of its bar.
 * The text styles build on one another, which makes their order in the style lists matter.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

/** One question about the user's letters, with the cards that answer it. */
export function HabitSection({ title, aside, children }: { title: string; aside?: ReactNode; children: ReactNode }) {
  const { soil } = useColors()
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          {title}
        </Text>
        {aside}
      </View>
      {children}
    </View>
  )
}

/**
 * The colours come from a hook called inside the JSX. That is why this has to be rendered as an
 * element and not called like a plain function under a condition; the same goes for the blocks
 * below.
 */
export const HabitCard = ({ children }: { children: ReactNode }) => (
  <View style={[styles.card, { backgroundColor: useColors().card }]}>{children}</View>
)

/**
 * Takes any nodes, so a figure can stand in the middle of a sentence.
 */
export const HabitText = ({ children }: { children: ReactNode }) => (
  <Text style={[styles.text, { color: useColors().soil[700] }]}>{children}</Text>
)

/**
 * The figure style comes after the text style and turns shrinking off. In a row it is thus the
 * label that wraps, while the value keeps its width.
 */
export const HabitFigure = ({ children }: { children: string }) => (
  <Text style={[styles.text, styles.figure, { color: useColors().soil[900] }]}>{children}</Text>
)

export const HabitNote = ({ children }: { children: string }) => (
  <Text style={[styles.note, { color: useColors().stone[500] }]}>{children}</Text>
)

export const HabitRow = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.row}>
    <HabitText>{label}</HabitText>
    <HabitFigure>{value}</HabitFigure>
  </View>
)

export const HabitDivider = () => <View style={[styles.divider, { backgroundColor: useColors().hairlineStrong }]} />

/** Says what a colour of a bar stands for. */
export const Legend = ({ color, children }: { color: string; children: string }) => (
  <View style={styles.legend}>
    <View style={[styles.dot, { backgroundColor: color }]} />
    <HabitText>{children}</HabitText>
  </View>
)

/**
 * "row" serves both the heading with its aside and the rows of a card: it pushes the two ends
 * apart and keeps a gap of at least 12 scaled units between them.
 */
const styles = StyleSheet.create({
  section: { gap: pv(10), marginTop: pv(36) },
  title: { flexShrink: 1, fontSize: 19, lineHeight: 26, fontWeight: 700 },
  card: { gap: pv(12), paddingVertical: pv(18), paddingHorizontal: vs(18), borderRadius: radius.lg },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: vs(12) },
  text: { flexShrink: 1, fontSize: 16, lineHeight: 24 },
  figure: { flexShrink: 0, fontWeight: 600 },
  note: { fontSize: 14, lineHeight: 22 },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: pv(4) },
  legend: { flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  dot: { width: 10, height: 10, borderRadius: 5 },
})
