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
import { dayMeant } from '@/domain/people/yearlyDays'
import type { Anniversary } from '@/domain/records/people/recipient'
import { calendarDayOf, withinBounds } from '@/domain/time/calendarDay'
import { toISODate } from '@/domain/time/isoDate'

const LABEL_MAX = 20
/** For a wedding next May, or a discharge in two years. */
const YEARS_AHEAD = 5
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

/** Asks for a day that means something to two people. */
export const AnniversarySheet = ({ visible, ...form }: Props) => (
  <BottomSheet visible={visible} onClose={form.onClose} dragWholeArea={false}>
    <AnniversaryForm {...form} />
  </BottomSheet>
)

function AnniversaryForm({ initial, onClose, onSubmit, minimumDate }: Omit<Props, 'visible'>) {
  const [label, setLabel] = useState(initial?.label ?? '')
  const [day, setDay] = useState(() => calendarDayOf(initial ? new Date(`${initial.date}T00:00`) : new Date()))
  const min = minimumDate && calendarDayOf(minimumDate)
  const lastYear = useToday().getFullYear() + YEARS_AHEAD

  const save = () => {
    const { year, month, day: date } = withinBounds(day, { min })
    const entered = new Date(year, month, date)
    onSubmit({ label: label.trim(), date: toISODate(initial ? entered : dayMeant(label.trim(), entered, new Date())) })
    onClose()
  }
  return (
    <>
      <BottomSheetPrompt>어떤 날을 기억할까요?</BottomSheetPrompt>
      <BottomSheetInput value={label} onChangeText={setLabel} maxLength={LABEL_MAX} placeholder="기념일 이름" />
      {/* The keyboard may leave no room for the wheels. */}
      <ShadowScrollView gap={pv(20)} showsVerticalScrollIndicator={false}>
        <View style={styles.labels}>
          <ChoiceChips name="기념일 이름" choices={LABELS} chosen={label} onChoose={setLabel} onCard />
        </View>
        <DayWheels day={day} bounds={{ min, max: { year: lastYear, month: 11, day: 31 } }} onChange={setDay} />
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
