const two = (value: number) => String(value).padStart(2, '0')

/** The day as it is sent, read from the local calendar. */
export const toISODate = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

/** Day and time as they are sent: local, without seconds or zone. */
export const toISODateTime = (date: Date) => `${toISODate(date)}T${two(date.getHours())}:${two(date.getMinutes())}`
