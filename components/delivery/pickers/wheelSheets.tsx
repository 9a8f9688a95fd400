/*
 * Builds the sheets that pick an offset, a day of the year or an age, each along with a time of
 * day. A sheet supplies just its own wheels, as a function; `WheelSheet` puts them into a
 * `PickerSheet`, and `WheelForm` holds the one value that these and the time wheels change. The
 * caller hears of it only when the form is done. Wheels speak in rows from 0, which each sheet
 * turns into its own values and back.
 */
import { type ReactNode, useState } from 'react'
import { PickerForm, type PickerProps, PickerSheet } from '@/components/kit/pickers/PickerSheet'
import { TimeWheels } from '@/components/kit/pickers/TimeWheels'
import { WheelPicker } from '@/components/kit/pickers/WheelPicker'
import { WheelRow } from '@/components/kit/pickers/WheelRow'
import { type AgeTime, MAX_OFFSET, type MonthDayTime, type OffsetTime } from '@/domain/delivery/choice'
import { offsetText } from '@/domain/delivery/texts'
import { daysInMonth } from '@/domain/time/calendarDay'
import { hour24, onDial, type TimeOfDay } from '@/domain/time/clockDial'

/**
 * Where the age wheel ends, but no limit on the value: a held age of 130 makes the wheel run to
 * 130.
 */
const MAX_AGE = 120
/** A day of every year: there is no 29 February. */
const COMMON_YEAR = 2001

/**
 * Both ends are included: `range(1, 3)` gives 1, 2, 3. A `last` below `first` gives an empty list.
 */
const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i)

type Props<Value> = PickerProps<Value> & { value: Value }
/**
 * `hold` replaces the whole value, so wheels have to spread `held` into what they pass, or the
 * time of day is lost.
 */
type Wheels<Value> = (held: Value, hold: (value: Value) => void) => ReactNode

function WheelForm<Value extends TimeOfDay>(props: {
  first: Value
  wheels: Wheels<Value>
  onDone: (value: Value) => void
}) {
  // `first` is read only when the form mounts. A `value` that changes later doesn't disturb what
  // the user has turned to.
  const [held, hold] = useState(props.first)
  return (
    <PickerForm
      onDone={() => props.onDone(held)}
      timeWheels={
        <TimeWheels
          time={onDial(held)}
          onChange={time => hold({ ...held, hour24: hour24(time), minute: time.minute })}
        />
      }
    >
      <WheelRow>{props.wheels(held, hold)}</WheelRow>
    </PickerForm>
  )
}

/** Wheels of its own over those for a time of day. */
function WheelSheet<Value extends TimeOfDay>(props: Props<Value> & { label: string; children: Wheels<Value> }) {
  const { value, children, ...sheet } = props
  return <PickerSheet {...sheet}>{done => <WheelForm first={value} wheels={children} onDone={done} />}</PickerSheet>
}

/**
 * One flat list, all months and then all years, so that a row number alone tells both unit and
 * value. If there are 12 months, one year is row 12.
 */
const OFFSETS = (['months', 'years'] as const).flatMap(unit =>
  range(1, MAX_OFFSET[unit]).map(value => ({ unit, value })),
)

/** Picks how long after the writer's death a letter arrives. */
export const OffsetTimePickerSheet = (props: Props<OffsetTime>) => (
  <WheelSheet label="떠난 후 전달할 때 고르기" {...props}>
    {(held, hold) => (
      <WheelPicker
        label="떠난 후"
        items={OFFSETS.map(offsetText)}
        index={OFFSETS.findIndex(({ unit, value }) => unit === held.unit && value === held.value)}
        onChange={row => hold({ ...held, ...OFFSETS[row] })}
      />
    )}
  </WheelSheet>
)

/**
 * Months count from 1 here but from 0 in `daysInMonth`: February is 2, asks for 1 and gets 28.
 */
const lastDayOf = (month: number) => daysInMonth(COMMON_YEAR, month - 1)
/**
 * Keeps the day on the day wheel, at opening and at each turn of the month. 31 March turned to
 * February becomes the 28th, and turning back leaves it at 28, as the 31 isn't remembered.
 */
const inMonth = (held: MonthDayTime, month: number) => ({ ...held, month, day: Math.min(held.day, lastDayOf(month)) })

/** Picks the day on which a letter arrives every year. */
export const MonthDayTimePickerSheet = ({ value, ...sheet }: Props<MonthDayTime>) => (
  <WheelSheet label="매년 전달할 날 고르기" value={inMonth(value, value.month)} {...sheet}>
    {(held, hold) => (
      <>
        <WheelPicker
          label="월"
          items={range(1, 12).map(month => `${month}월`)}
          index={held.month - 1}
          onChange={row => hold(inMonth(held, row + 1))}
        />
        <WheelPicker
          label="일"
          items={range(1, lastDayOf(held.month)).map(day => `${day}일`)}
          index={held.day - 1}
          onChange={row => hold({ ...held, day: row + 1 })}
        />
      </>
    )}
  </WheelSheet>
)

/** Picks the age at which someone gets a letter, from `minAge` on. */
export const AgeTimePickerSheet = ({ value, minAge = 1, ...sheet }: Props<AgeTime> & { minAge?: number }) => {
  // Raised before the wheel sees it, so that its row is never negative: 20 with a `minAge` of 35
  // becomes 35, which is row 0, and row 3 is then 38.
  const age = Math.max(value.age, minAge)
  return (
    <WheelSheet label="나이 고르기" value={{ ...value, age }} {...sheet}>
      {(held, hold) => (
        <WheelPicker
          label="나이"
          items={range(minAge, Math.max(MAX_AGE, age)).map(age => `만 ${age}세`)}
          index={held.age - minAge}
          onChange={row => hold({ ...held, age: minAge + row })}
        />
      )}
    </WheelSheet>
  )
}
