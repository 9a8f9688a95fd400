/*
 * Turns a calendar day into three wheels and a turned row back into a day. It keeps no state: the
 * parent owns `day`, and a turn reports a whole new day through `onChange`. The year and month
 * wheels pass through helpers that are given the bounds, while the day wheel sets its number
 * directly.
 */
import { useToday } from '@/device/system/clock'
import { type CalendarDay, type DayBounds, daysInMonth, inMonth, inYear } from '@/domain/time/calendarDay'
import { WheelPicker } from './WheelPicker'
import { WheelRow } from './WheelRow'

const FIRST_YEAR = 1920
/**
 * Months in a `CalendarDay` count from 0, so the row is the month itself; days count from 1 and
 * need the shift by one.
 */
const MONTHS = Array.from({ length: 12 }, (_, month) => `${month + 1}월`)

type Props = {
  /** The wheels may stand beyond the bounds. */
  day: CalendarDay
  bounds: DayBounds
  onChange: (day: CalendarDay) => void
  /** How many years the year wheel rolls back by itself from the last one. */
  yearRollBack?: number
}

/** Wheels for a day. */
export function DayWheels({ day, bounds, onChange, yearRollBack }: Props) {
  const firstYear = bounds.min?.year ?? FIRST_YEAR
  const thisYear = useToday().getFullYear()
  const lastYear = bounds.max?.year ?? thisYear
  // Both ends are included: 1920 to 2026 makes 107 rows. Rolling back 30 years from there aims at
  // row 76, and a target before the first year is held at row 0.
  const years = Array.from({ length: lastYear - firstYear + 1 }, (_, i) => `${firstYear + i}년`)
  const days = Array.from({ length: daysInMonth(day.year, day.month) }, (_, i) => `${i + 1}일`)
  return (
    <WheelRow>
      <WheelPicker
        label="년"
        items={years}
        index={day.year - firstYear}
        onChange={row => onChange(inYear(day, firstYear + row, bounds))}
        flex={1.2}
        autoRollTo={yearRollBack === undefined ? undefined : Math.max(0, lastYear - yearRollBack - firstYear)}
      />
      <WheelPicker
        label="월"
        items={MONTHS}
        index={day.month}
        onChange={month => onChange(inMonth(day, month, bounds))}
      />
      <WheelPicker label="일" items={days} index={day.day - 1} onChange={row => onChange({ ...day, day: row + 1 })} />
    </WheelRow>
  )
}
