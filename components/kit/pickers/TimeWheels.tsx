/*
 * Shows a time of day as wheels for the half, the hour and the minute, and reports a whole new
 * time at a turn. The parent owns the time. Rolling the hours or minutes past their end takes
 * another path, where helpers work out the carry into the larger parts and whether midnight was
 * crossed.
 */
import { vs } from '@/components/kit/scale'
import { carryHourWrap, carryMinuteWrap, type DialTime } from '@/domain/time/clockDial'
import { twoDigits } from '@/domain/time/isoDate'
import { WheelPicker } from './WheelPicker'
import { WheelRow } from './WheelRow'

const HALVES = ['오전', '오후']
/**
 * 12 stands first because it opens each half of the day. The row is therefore `hour % 12`, and row
 * 0 is turned back into 12.
 */
const HOURS = ['12', ...Array.from({ length: 11 }, (_, i) => String(i + 1))]
const MINUTES = Array.from({ length: 60 }, (_, minute) => twoDigits(minute))

type Props = {
  time: DialTime
  /** The rows before it are faded and refused. */
  earliest?: DialTime
  /** How far the hours stand towards the minutes. */
  hourMargin?: number
  /** `dayCarry` is true when the wheels have been rolled past midnight. */
  onChange: (time: DialTime, dayCarry: boolean) => void
}

/** Wheels for a time of day. Hours and minutes roll on over their end. */
export function TimeWheels({ time, earliest, hourMargin = vs(80), onChange }: Props) {
  const { isAm, hour, minute } = time
  // Keeps the parts that were not turned. The day carry is false unless a wheel went over its end.
  const change = (part: Partial<DialTime>, dayCarry = false) => onChange({ ...time, ...part }, dayCarry)
  // The earliest time limits hours only in its own half, and minutes only in its own hour. With
  // 2:30 in the afternoon, 오전 is refused, 오후 starts at hour 2, and minutes start at 30 while the
  // hour is 2 but at 0 from 3 on.
  const inHalf = earliest?.isAm === isAm ? earliest : undefined
  return (
    <WheelRow>
      <WheelPicker
        label="오전 오후"
        items={HALVES}
        index={isAm ? 0 : 1}
        minIndex={earliest && !earliest.isAm ? 1 : 0}
        onChange={row => change({ isAm: row === 0 })}
        flex={0.8}
        textStyle={{ marginLeft: vs(8) }}
      />
      <WheelPicker
        label="시"
        items={HOURS}
        index={hour % 12}
        minIndex={inHalf ? inHalf.hour % 12 : 0}
        onChange={row => change({ hour: row || 12 })}
        textStyle={{ marginLeft: hourMargin }}
        bottomEdge="12"
        onBottomEdge={() => {
          // `dayCarry` is no part of a `DialTime`, so it is split off and passed beside it.
          const { dayCarry, ...next } = carryHourWrap(isAm)
          change(next, dayCarry)
        }}
      />
      <WheelPicker
        label="분"
        items={MINUTES}
        index={minute}
        minIndex={inHalf?.hour === hour ? inHalf.minute : 0}
        onChange={row => change({ minute: row })}
        textStyle={{ marginLeft: vs(20) }}
        bottomEdge="00"
        onBottomEdge={() => {
          // The hour is needed as well, since a full turn of minutes moves it on and may change
          // the half: 11:59 in the evening becomes 12:00 at night, with the day carried.
          const { dayCarry, ...next } = carryMinuteWrap(isAm, hour)
          change({ ...next, minute: 0 }, dayCarry)
        }}
      />
    </WheelRow>
  )
}
