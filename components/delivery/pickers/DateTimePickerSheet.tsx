/*
 * Joins a month calendar and time wheels into one moment. The day and the turned time are kept
 * apart, and the time shown is worked out from both and the clock at each render, so a time of
 * today can't fall behind now.
 */
import { useState } from 'react'
import { PickerForm, type PickerProps, PickerSheet } from '@/components/kit/pickers/PickerSheet'
import { TimeWheels } from '@/components/kit/pickers/TimeWheels'
import { useContentWidth } from '@/components/kit/scale'
import { spacing } from '@/components/kit/theme'
import { useTimeNow } from '@/device/system/clock'
import { calendarDayOf, daysUntil } from '@/domain/time/calendarDay'
import { type DialTime, dialTimeOf } from '@/domain/time/clockDial'
import { dayAfter, firstTimeOn, momentOf, notBefore } from '@/domain/time/momentPicking'
import { MonthGrid } from './MonthGrid'

function MomentForm({ value, onDone }: { value: Date; onDone: (moment: Date) => void }) {
  // Sets `hourMargin`: a width of 336 gives 336 / 2.8 − 33 = 87, and from about 400 on it stays at
  // 110.
  const width = useContentWidth() - 2 * spacing.lg
  const [day, setDay] = useState(() => calendarDayOf(value))
  const [turnedTo, setTurnedTo] = useState<DialTime>()
  const now = useTimeNow()
  const [openedAt] = useState(now)
  // Until the wheels are turned, the time follows the picked day, measured from the opening so
  // that it doesn't drift with the clock.
  const wanted = turnedTo ?? firstTimeOn(day, value, openedAt)
  const isToday = daysUntil(momentOf(day, wanted), now) === 0
  // `turnedTo` itself stays as it was, so a later day gets the wanted time back.
  const time = isToday ? notBefore(wanted, now) : wanted
  return (
    <PickerForm
      onDone={() => onDone(momentOf(day, time))}
      timeWheels={
        <TimeWheels
          time={time}
          earliest={isToday ? dialTimeOf(now) : undefined}
          hourMargin={Math.round(Math.min(110, width / 2.8 - 33))}
          onChange={(time, dayCarry) => {
            setTurnedTo(time)
            if (dayCarry) setDay(dayAfter)
          }}
        />
      }
    >
      <MonthGrid picked={day} today={calendarDayOf(now)} onPick={setDay} />
    </PickerForm>
  )
}

/** Picks a day in a calendar, and a time of it that is still to come. */
export function DateTimePickerSheet({ value, ...sheet }: PickerProps<Date> & { value: Date }) {
  return (
    <PickerSheet label="날짜와 시각 고르기" {...sheet}>
      {done => <MomentForm value={value} onDone={done} />}
    </PickerSheet>
  )
}
