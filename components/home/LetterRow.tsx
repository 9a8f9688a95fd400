/*
 * Draws one letter as a card from its record alone, without state or a press of its own. The title
 * is cut to one line, and the time is counted from `arrivedAt`, or from `createdAt` while there is
 * no arrival.
 */
import { StyleSheet, View } from 'react-native'
import { relativeTimeKo } from '../../domain/dateTexts'
import type { Memorial } from '../../domain/records/memorial'
import { pv, vs } from '../kit/scale'
import { Text } from '../kit/Text'
import { fonts, radius, useColors } from '../kit/theme'

/** One letter of the list: who wrote, what about, and when it came. */
export function LetterRow({ letter }: { letter: Memorial }) {
  const colors = useColors()
  return (
    <View style={[styles.row, { backgroundColor: colors.card }]}>
      <Text style={[styles.title, { color: colors.soil[900] }]} numberOfLines={1}>
        {letter.title}
      </Text>
      <Text style={[styles.facts, { color: colors.stone[400] }]}>
        {letter.fromName} · {relativeTimeKo(letter.arrivedAt ?? letter.createdAt)}
      </Text>
    </View>
  )
}

/**
 * The gap between rows is each row's own bottom margin, so the last one has it too.
 */
const styles = StyleSheet.create({
  row: { borderRadius: radius.lg, padding: vs(20), gap: vs(6), marginBottom: pv(10) },
  title: { fontFamily: fonts.letterBold, fontSize: 18, lineHeight: 26 },
  facts: { fontSize: 14 },
})
