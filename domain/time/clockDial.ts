/** A time as wheels show it: the half of the day, and 1 to 12 on the dial. */
export type DialTime = { isAm: boolean; hour: number; minute: number }

type Carry = { isAm: boolean; hour: number; dayCarry: boolean }

export type TimeOfDay = { hour24: number; minute: number }

export const timeOfDay = (date: Date): TimeOfDay => ({ hour24: date.getHours(), minute: date.getMinutes() })

export const onDial = ({ hour24, minute }: TimeOfDay): DialTime => ({
  isAm: hour24 < 12,
  hour: hour24 % 12 || 12,
  minute,
})

export const dialTimeOf = (date: Date) => onDial(timeOfDay(date))

export const hour24 = ({ isAm, hour }: Pick<DialTime, 'isAm' | 'hour'>) => (hour % 12) + (isAm ? 0 : 12)

/** The hour rolled on past 11; past the evening's 11 a new day begins. */
export const carryHourWrap = (isAm: boolean): Carry => ({ isAm: !isAm, hour: 12, dayCarry: !isAm })

/** The minute rolled on past 59. */
export const carryMinuteWrap = (isAm: boolean, hour: number): Carry =>
  hour === 11 ? carryHourWrap(isAm) : { isAm, hour: (hour % 12) + 1, dayCarry: false }
