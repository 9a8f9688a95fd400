import { useRef, useState } from 'react'
import { Animated, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { AppModal } from '@/components/kit/sheets/AppModal'
import { usePanelMotion } from '@/components/kit/sheets/panelMotion'
import { SlidingPanel } from '@/components/kit/sheets/SlidingPanel'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { calendarDayOf, inYear, withinBounds } from '@/domain/time/calendarDay'
import { dialTimeOf, hour24 } from '@/domain/time/clockDial'
import { DayWheels } from './DayWheels'
import { TimeWheels } from './TimeWheels'

export type DateChoice = {
  value?: Date | null
  mode?: 'date' | 'datetime'
  minimumDate?: Date
  maximumDate?: Date
  /** How many years the year wheel rolls back from the last one while there is no value. */
  yearRollBack?: number
}

const spring = (slide: Animated.Value) =>
  Animated.spring(slide, { toValue: 0, tension: 50, friction: 10, useNativeDriver: NATIVE_DRIVER })

function DateWheels({
  value,
  mode,
  minimumDate,
  maximumDate,
  yearRollBack,
  onDone,
}: DateChoice & { onDone: (date: Date) => void }) {
  const colors = useColors()
  const insets = useSafeAreaInsets()
  const [start] = useState(() => value ?? maximumDate ?? new Date())
  const [day, setDay] = useState(() => calendarDayOf(start))
  const [time, setTime] = useState(() => dialTimeOf(start))

  const bounds = { min: minimumDate && calendarDayOf(minimumDate), max: maximumDate && calendarDayOf(maximumDate) }

  /** The year in the middle while the wheel rolls by itself: who is quick means what they see. */
  const rollingYear = useRef<number>(null)
  const finish = () => {
    const shown = rollingYear.current === null ? day : inYear(day, rollingYear.current, bounds)
    // The wheels may stand beyond the bounds; the result may not.
    const { year, month, day: date } = withinBounds(shown, bounds)
    onDone(mode === 'datetime' ? new Date(year, month, date, hour24(time), time.minute) : new Date(year, month, date))
  }
  return (
    <>
      <ShadowScrollView
        gap={0}
        showsVerticalScrollIndicator={false}
        style={styles.side}
        contentContainerStyle={styles.wheels}
      >
        <DayWheels
          day={day}
          bounds={bounds}
          onChange={setDay}
          yearRollBack={value ? undefined : yearRollBack}
          onRoll={year => {
            rollingYear.current = year
          }}
        />
        {mode === 'datetime' && (
          <>
            <View style={[styles.divider, { backgroundColor: colors.soil[50] }]} />
            <TimeWheels time={time} onChange={setTime} />
          </>
        )}
      </ShadowScrollView>
      <View style={[styles.side, styles.end, { paddingBottom: insets.bottom + 20 }]}>
        <Pressable
          role="button"
          onPress={finish}
          style={({ pressed }) => [styles.done, { backgroundColor: colors.sage[500] }, pressed && styles.pressed]}
        >
          <Text style={styles.doneText}>완료</Text>
        </Pressable>
      </View>
    </>
  )
}

type Props = DateChoice & { visible: boolean; onClose: () => void; onConfirm: (date: Date) => void }

/** The panel with the wheels of a date field. */
export function DateFieldSheet({ visible, onClose, onConfirm, ...choice }: Props) {
  const motion = usePanelMotion({ visible, onClose }, spring)
  if (!motion.mounted) return null
  return (
    <AppModal aria-label="날짜 고르기" transparent animationType="none" onRequestClose={motion.requestClose}>
      <SlidingPanel motion={motion} spaceUnderHandle={pv(10)}>
        <DateWheels
          {...choice}
          onDone={date => {
            onConfirm(date)
            motion.requestClose()
          }}
        />
      </SlidingPanel>
    </AppModal>
  )
}

const styles = StyleSheet.create({
  side: { paddingHorizontal: spacing.lg },
  wheels: { paddingTop: pv(12), paddingBottom: pv(4) },
  divider: { height: 1, marginVertical: vs(20), marginHorizontal: vs(10) },
  end: { paddingTop: pv(12) },
  done: { height: pv(64), borderRadius: radius.lg, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.85 },
  doneText: { fontSize: 16, fontWeight: 600, color: '#fff' },
})
