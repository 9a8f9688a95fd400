export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** The day as it is sent, read from the local calendar. */
export const toISODate = (date: Date) =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`

/** The numbers of a day that is written with dashes, such as 2026-03-01. The month counts from 1; what is missing is 0. */
export function dayParts(written: string | null | undefined): [year: number, month: number, day: number] {
  const [year = 0, month = 0, day = 0] = (written ?? '').split('-').map(Number)
  return [year, month, day]
}

/** Day and time as they are sent: local, without seconds or zone. */
export const toISODateTime = (date: Date) =>
  `${toISODate(date)}T${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
