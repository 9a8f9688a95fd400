/*
 * Asks for a named day in a bottom sheet and hands it over as a trimmed label and an ISO date. The
 * name comes from the keyboard or a chip, the date from three wheels. For a new day the year is
 * worked out from the name, the day and today until the user turns the year wheel; an existing day
 * keeps its year from the start. The year is worked out again on a turn, on leaving the input and
 * on saving, so a late change of name still counts.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { DayWheels } from '@/components/kit/pickers/DayWheels'
import { pv, vs } from '@/components/kit/scale'
import { ShadowScrollView } from '@/components/kit/scrolling/ShadowScrollView'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { BottomSheetPrompt } from '@/components/kit/sheets/BottomSheetPrompt'
import { useToday } from '@/device/system/clock'
import { yearMeant } from '@/domain/people/comingDays'
import type { Anniversary } from '@/domain/records/people/recipient'
import { type CalendarDay, calendarDayOf, inYear, withinBounds } from '@/domain/time/calendarDay'
import { toISODate } from '@/domain/time/isoDate'

const LABEL_MAX = 20
/** For a wedding next May, or a discharge in two years. */
const YEARS_AHEAD = 5
/**
 * Value and label are the same text, so a chip fills the input with just what it shows, and typing
 * that text marks the chip.
 */
const LABELS = ['결혼기념일', '처음 만난 날', '기일'].map(label => ({ value: label, label }))

type Day = Pick<Anniversary, 'label' | 'date'>
type Props = {
  visible: boolean
  /** The one that is changed; without it a new one is made. */
  initial?: Day | null
  onClose: () => void
  onSubmit: (day: Day) => void
  minimumDate?: Date
}

/**
 * The month counts from 0 here, as in Date: { year: 2027, month: 4, day: 22 } gives 2027-05-22.
 */
const dateOf = ({ year, month, day }: CalendarDay) => toISODate(new Date(year, month, day))

/** Asks for a day that means something to two people. */
export const AnniversarySheet = ({ visible, ...form }: Props) => (
  <BottomSheet visible={visible} onClose={form.onClose} dragWholeArea={false}>
    <AnniversaryForm {...form} />
  </BottomSheet>
)

function AnniversaryForm({ initial, onClose, onSubmit, minimumDate }: Omit<Props, 'visible'>) {
  const [label, setLabel] = useState(initial?.label ?? '')
  const today = useToday()
  // The added time makes the string local midnight. A bare date would be read as UTC and fall on
  // the day before in zones west of it.
  const [day, setDay] = useState(() => calendarDayOf(initial ? new Date(`${initial.date}T00:00`) : today))
  const [isYearChosen, setYearChosen] = useState(!!initial)
  // With today in 2026 the wheels reach 31 December 2031. Without a minimumDate there is no lower
  // bound from here.
  const bounds = {
    min: minimumDate && calendarDayOf(minimumDate),
    max: { year: today.getFullYear() + YEARS_AHEAD, month: 11, day: 31 },
  }

  /** Next January's exam may be noted in December: until the year wheel is turned, the year follows the name and the day. */
  const withYear = (picked: CalendarDay) =>
    isYearChosen ? picked : inYear(picked, yearMeant(label.trim(), dateOf(picked).slice(5), toISODate(today)), bounds)
  // A turned year is taken as it is. setYearChosen takes effect with the next render, so withYear
  // would still see false here and could overrule the year just picked.
  const turn = (next: CalendarDay) => {
    const isYearTurned = next.year !== day.year
    if (isYearTurned) setYearChosen(true)
    setDay(isYearTurned ? next : withYear(next))
  }

  const save = () => {
    // Just the lower bound is applied, so a day noted beyond the last year of the wheels, such as
    // 2040-03-02, isn't pulled back when its name is changed.
    onSubmit({ label: label.trim(), date: dateOf(withinBounds(withYear(day), { min: bounds.min })) })
    onClose()
  }
  return (
    <>
      <BottomSheetPrompt>어떤 날을 기억할까요?</BottomSheetPrompt>
      <BottomSheetInput
        value={label}
        onChangeText={setLabel}
        onBlur={() => setDay(withYear(day))}
        maxLength={LABEL_MAX}
        placeholder="기념일 이름"
      />
      {/* The keyboard may leave no room for the wheels. */}
      <ShadowScrollView gap={pv(20)} showsVerticalScrollIndicator={false}>
        <View style={styles.labels}>
          <ChoiceChips name="기념일 이름" choices={LABELS} chosen={label} onChoose={setLabel} onCard />
        </View>
        <DayWheels day={day} bounds={bounds} onChange={turn} />
      </ShadowScrollView>
      <BottomSheetButton onPress={save} disabled={!label.trim()}>
        저장하기
      </BottomSheetButton>
    </>
  )
}

const styles = StyleSheet.create({
  labels: { marginHorizontal: vs(4), marginBottom: pv(20) },
})
