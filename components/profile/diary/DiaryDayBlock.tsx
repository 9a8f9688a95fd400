/*
 * Draws the entries of one day as pressable cards under a shared head. It keeps no state: the tab
 * hands in the day, the handler that opens an entry, and the source of the refs by which a card
 * can be found again.
 */
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { type DiaryDay, dayLabel } from '@/domain/diary/diaryDays'
import { weatherLabel } from '@/domain/diary/weather'
import type { DiaryEntry } from '@/domain/records/account/diary'
import { WeatherIcon } from './WeatherIcon'

type Props = {
  day: DiaryDay
  /**
   * Goes to dayLabel together with the date.
   */
  thisYear: number
  /** For whoever needs to know where the card of an entry stands. */
  cardRef: (id: string) => Ref<View> | undefined
  onOpen: (entry: DiaryEntry) => void
}

/** One day of the diary: its date and weather over its entries. */
export function DiaryDayBlock({ day: { day, weather, entries }, thisYear, cardRef, onOpen }: Props) {
  const { card, soil, stone } = useColors()
  // Without weather, both the label and the icon are left out. The View around each card has
  // collapsable off because Android may flatten a view that only holds others, and the ref would
  // then have no native view to measure.
  return (
    <View style={styles.block}>
      <View style={styles.head}>
        <Text role="heading" style={[styles.day, { color: soil[900] }]}>
          {dayLabel(day, thisYear)}
        </Text>
        {weather && <Text style={[styles.weather, { color: stone[500] }]}>{weatherLabel(weather)}</Text>}
        {weather && <WeatherIcon name={weather} size={24} />}
      </View>
      {entries.map(entry => (
        <View key={entry.id} ref={cardRef(entry.id)} collapsable={false}>
          <PressCard onPress={() => onOpen(entry)} style={[styles.card, { backgroundColor: card }]}>
            <Text style={[styles.body, { color: soil[900] }]}>{entry.body}</Text>
          </PressCard>
        </View>
      ))}
    </View>
  )
}

/**
 * The head's minHeight equals the icon's 24, so a day without weather, whose heading line is 22,
 * is not lower than the others.
 */
const styles = StyleSheet.create({
  block: { gap: pv(8), marginTop: pv(28) },
  head: { flexDirection: 'row', alignItems: 'center', gap: vs(6), minHeight: 24, paddingHorizontal: vs(4) },
  day: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: 700 },
  weather: { fontSize: 14, lineHeight: 20 },
  card: { paddingVertical: pv(15), paddingHorizontal: vs(16), borderRadius: radius.lg },
  body: { fontSize: 19, lineHeight: 28, fontWeight: 500 },
})
