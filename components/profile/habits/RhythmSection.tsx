/*
 * Shows when the user writes, as upright bars by weekday, hour or month. One piece of state holds
 * the mode; it picks the function that turns the habits into columns and a note, and the label
 * that leads to the next mode. Changing it fetches nothing, but it builds the chart anew, so the
 * bars wait to be seen and grow again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { RHYTHMS, type Rhythm, type RhythmMode } from '@/domain/account/habitTexts'
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import { useVeluColor } from '@/stores/look/veluColor'
import { Chart, GrowingBar, lengthOf } from './growth'
import { HabitCard, HabitNote, HabitSection } from './HabitCards'

/**
 * A ring: weekday leads to hour, hour to month and month back to weekday. Each label names the
 * mode that a tap leads to, not the one on show. The record type demands an entry for each mode,
 * so a new one has to be fitted into the ring.
 */
const NEXT: Record<RhythmMode, { mode: RhythmMode; label: string }> = {
  weekday: { mode: 'hour', label: '시간별로 보기' },
  hour: { mode: 'month', label: '월별로 보기' },
  month: { mode: 'weekday', label: '요일별로 보기' },
}

/** Stands over or under the middle of a column, which may be narrower than it. */
const Caption = ({ color, children }: { color: string; children: string }) => (
  <View style={styles.captionPlace}>
    <Text style={[styles.caption, { color }]}>{children}</Text>
  </View>
)

/** With many columns there is room for the numbers of the highest only. */
function RhythmBars({ columns, isDense }: Pick<Rhythm, 'columns'> & { isDense: boolean }) {
  const { soil, stone } = useColors()
  const liquid = useVeluColor()
  // The floor of 1 matters when nothing has been written: in the dense view a column gets its
  // number only if it reaches the highest, and 0 would otherwise do so everywhere. If the highest
  // is 7, each column with 7 shows it there, while the wider views number each column from 1 up.
  const most = Math.max(1, ...columns.map(({ n }) => n))
  // Goes to the track and to the bar alike, so that a full bar fills the corners of its track.
  const corners = { borderRadius: isDense ? 3 : vs(8) }
  return (
    <Chart style={[styles.columns, { gap: isDense ? 2 : vs(8) }]}>
      {seenAt =>
        columns.map(({ label, n }, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place
          <View key={i} style={styles.column}>
            <Caption color={soil[700]}>{n >= (isDense ? most : 1) ? `${n}` : ''}</Caption>
            <View style={[styles.track, corners, { backgroundColor: soil[25] }]}>
              <GrowingBar
                isUpright
                seenAt={seenAt}
                delayMs={i * (isDense ? 35 : 90)}
                durationMs={650}
                style={[corners, { height: lengthOf(n, most), backgroundColor: liquid }]}
              />
            </View>
            <Caption color={stone[500]}>{label}</Caption>
          </View>
        ))
      }
    </Chart>
  )
}

/** When the user writes: by weekday, by hour or by month. */
export function RhythmSection({ habits }: { habits: LetterHabits }) {
  const { stone } = useColors()
  // Also serves as the key of the bars. Without that the chart would remember that it had been
  // seen, and the columns, which are keyed by place, would keep their fully grown bars.
  const [mode, setMode] = useState<RhythmMode>('weekday')
  const { columns, note } = RHYTHMS[mode](habits)
  return (
    <HabitSection
      title="쓰는 리듬"
      aside={
        <TapScale hitSlop={12} onPress={() => setMode(NEXT[mode].mode)}>
          <Text style={[styles.next, { color: stone[500] }]}>{NEXT[mode].label}</Text>
        </TapScale>
      }
    >
      <HabitCard>
        <RhythmBars key={mode} columns={columns} isDense={mode === 'hour'} />
        <HabitNote>{note}</HabitNote>
      </HabitCard>
    </HabitSection>
  )
}

/**
 * A caption is 48 wide even where its column is narrower, so it is taken out of the layout and
 * centred over it. Its place keeps a height of 22, also for an empty caption, which holds the
 * tracks on one line. In the track, the bar stands on the bottom edge.
 */
const styles = StyleSheet.create({
  next: { fontSize: 15, lineHeight: 24, fontWeight: 600 },
  columns: { flexDirection: 'row' },
  column: { flex: 1, gap: 4 },
  track: { height: vs(110), justifyContent: 'flex-end', overflow: 'hidden' },
  captionPlace: { height: 22, alignItems: 'center', justifyContent: 'center' },
  caption: { position: 'absolute', width: 48, fontSize: 13, lineHeight: 18, fontWeight: 500, textAlign: 'center' },
})
