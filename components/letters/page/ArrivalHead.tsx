import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { letterText, radius, useColors } from '@/components/kit/theme'
import { koOrdinal } from '@/domain/korean/koreanNumbers'
import { withTiedEmojis } from '@/domain/letters/text/emojiRuns'

/** What a letter is called by its place among those of one person, counted from 1. */
export const ordinalTitle = (position: number | null | undefined) =>
  position ? `${koOrdinal(position)} 편지` : '순서 미정'

type Props = {
  /** `Faces`. */
  faces: ReactNode
  /** An `ordinalTitle`; empty while it isn't known, which keeps its room. */
  title: string
  /** A line that leads up to the title. */
  lead?: string
  /** `MetaRow`s. */
  children?: ReactNode
}

/** Stands above a letter: between whom it went, which of their letters it is, and when. */
export function ArrivalHead({ faces, title, lead, children }: Props) {
  const { title: face } = letterText(useColors())
  return (
    <View style={styles.head}>
      {faces}
      <View accessible role={title ? 'heading' : undefined} style={styles.title}>
        {!!lead && <Text style={face}>{withTiedEmojis(lead)}</Text>}
        <Text style={face}>{title || ' '}</Text>
      </View>
      <View style={styles.rows}>{children}</View>
    </View>
  )
}

/** When a letter was written, or sent. Its children stand after the value. */
export function MetaRow({ label, value, children }: { label: string; value: string; children?: ReactNode }) {
  const { sage, soil, white } = useColors()
  return (
    <View style={styles.row}>
      <View style={[styles.chip, { backgroundColor: sage[500] }]}>
        <Text style={[styles.label, { color: white }]}>{label}</Text>
      </View>
      <Text style={[styles.value, { color: soil[700] }]}>{value}</Text>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  head: { marginBottom: pv(24) },
  title: { marginTop: pv(4) },
  rows: { marginTop: pv(14), gap: vs(6) },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  chip: { paddingHorizontal: vs(8), paddingVertical: 2, borderRadius: radius.full },
  label: { fontSize: 12, lineHeight: 17, fontWeight: '600' },
  value: { flexShrink: 1, fontSize: 13, lineHeight: 19, fontWeight: '600' },
})
