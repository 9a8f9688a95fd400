export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** The day as it is sent, read from the local calendar. */
export const toISODate = (date: Date) =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`

/** Day and time as they are sent: local, without seconds or zone. */
export const toISODateTime = (date: Date) =>
  `${toISODate(date)}T${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
