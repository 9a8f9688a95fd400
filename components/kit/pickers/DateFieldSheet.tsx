import { useState } from 'react'
import { calendarDayOf, withinBounds } from '@/domain/time/calendarDay'
import { dialTimeOf, hour24 } from '@/domain/time/clockDial'
import { DayWheels } from './DayWheels'
import { PickerForm, type PickerProps, PickerSheet } from './PickerSheet'
import { TimeWheels } from './TimeWheels'

export type DateChoice = {
  value?: Date | null
  mode?: 'date' | 'datetime'
  minimumDate?: Date
  maximumDate?: Date
  /** How many years the year wheel rolls back from the last one while there is no value. */
  yearRollBack?: number
}

function DateWheels({
  value,
  mode,
  minimumDate,
  maximumDate,
  yearRollBack,
  onDone,
}: DateChoice & { onDone: (date: Date) => void }) {
  const [start] = useState(() => value ?? maximumDate ?? new Date())
  const [day, setDay] = useState(() => calendarDayOf(start))
  const [time, setTime] = useState(() => dialTimeOf(start))

  const bounds = { min: minimumDate && calendarDayOf(minimumDate), max: maximumDate && calendarDayOf(maximumDate) }

  const finish = () => {
    // The wheels may stand beyond the bounds; the result may not.
    const { year, month, day: date } = withinBounds(day, bounds)
    onDone(mode === 'datetime' ? new Date(year, month, date, hour24(time), time.minute) : new Date(year, month, date))
  }
  return (
    <PickerForm onDone={finish} timeWheels={mode === 'datetime' && <TimeWheels time={time} onChange={setTime} />}>
      <DayWheels day={day} bounds={bounds} onChange={setDay} yearRollBack={value ? undefined : yearRollBack} />
    </PickerForm>
  )
}

/** The panel with the wheels of a date field. */
export function DateFieldSheet({ visible, onClose, onConfirm, ...choice }: DateChoice & PickerProps<Date>) {
  return (
    <PickerSheet label="날짜 고르기" visible={visible} onClose={onClose} onConfirm={onConfirm}>
      {done => <DateWheels {...choice} onDone={done} />}
    </PickerSheet>
  )
}
