/*
 * Shows the wheel and date pickers with their limits, each controlled by state held here. The
 * wheels work with list indexes, the date fields with Date objects.
 */
import { useState } from 'react'
import { DateField } from '@/components/kit/pickers/DateField'
import { WheelPicker } from '@/components/kit/pickers/WheelPicker'
import { WheelRow } from '@/components/kit/pickers/WheelRow'
import { dayText } from '@/domain/time/dateTexts'
import { Sample } from './Sample'

/**
 * The index is one less than the age: index 0 reads 1살, the starting index 29 reads 30살, and
 * minIndex 19 stands for 20살.
 */
const AGES = Array.from({ length: 100 }, (_, age) => `${age + 1}살`)
const TIMES = ['아침', '점심', '저녁', '밤']
/**
 * Months count from zero, so this is 1 January 1920.
 */
const FIRST_DAY = new Date(1920, 0, 1)

export function PickerSamples() {
  const [age, setAge] = useState(29)
  const [time, setTime] = useState(2)
  const [birthday, setBirthday] = useState<Date>()
  // Two fields share this value, so a change in either shows in both.
  const [arrival, setArrival] = useState<Date>(() => new Date())
  // Read once on mount, so the upper limit stays the same across renders.
  const [today] = useState(() => new Date())
  return (
    <>
      <Sample name="WheelPicker: 20살부터 고를 수 있어요">
        <WheelRow>
          <WheelPicker label="나이" items={AGES} index={age} onChange={setAge} minIndex={19} />
          <WheelPicker label="때" items={TIMES} index={time} onChange={setTime} />
        </WheelRow>
      </Sample>
      <Sample name="DateField: 오늘까지, 30년 전으로 굴러가요">
        <DateField
          value={birthday}
          onChange={setBirthday}
          placeholder="생일을 골라요"
          minimumDate={FIRST_DAY}
          maximumDate={today}
          yearRollBack={30}
        />
      </Sample>
      <Sample name="DateField datetime, compact">
        <DateField value={arrival} onChange={setArrival} mode="datetime" />
        <DateField value={arrival} onChange={setArrival} display={dayText} compact />
      </Sample>
    </>
  )
}
