import { dayParts } from './isoDate'

/**
 * The local day that a birth date names, or null. Read by hand: Date takes a bare date as UTC,
 * which moves the birthday in some time zones.
 */
export function birthday(birthdate: string | null | undefined): Date | null {
  const [year, month, day] = dayParts(birthdate)
  const date = new Date(year, month - 1, day)
  return date.getMonth() === month - 1 && date.getDate() === day ? date : null
}

/** How old someone born on this day is; below 0 before the birth. */
export function fullAgeOf(birthdate: Date, now: Date): number {
  const months = now.getMonth() - birthdate.getMonth()
  const isBirthdayAhead = months < 0 || (months === 0 && now.getDate() < birthdate.getDate())
  return now.getFullYear() - birthdate.getFullYear() - (isBirthdayAhead ? 1 : 0)
}

/** Who is younger may not use the app. */
export const MIN_AGE = 14
export const isUnderMinAge = (birthdate: Date, now: Date) => fullAgeOf(birthdate, now) < MIN_AGE

export function computeAge(birthdate: string | null | undefined, today: Date): number | null {
  const born = birthday(birthdate)
  const age = born ? fullAgeOf(born, today) : -1
  return age >= 0 && age < 150 ? age : null
}

/** Known to be too young for the app, on a day that can also lie before the birth. */
export function isChild(birthdate: string | null | undefined, day: Date) {
  const born = birthday(birthdate)
  return born !== null && isUnderMinAge(born, day)
}

const SCHOOL_AGE = 7
/** Known not to go to school yet. */
export const isSmallChild = (birthdate: string | null | undefined, today: Date) =>
  (computeAge(birthdate, today) ?? SCHOOL_AGE) < SCHOOL_AGE

/** The day on which somebody reaches an age. Who was born on 29 February has 1 March in the years without that day. */
export function birthdayAt(birthdate: string | null | undefined, age: number | null | undefined): Date | null {
  const born = birthday(birthdate)
  return born && age != null ? new Date(born.getFullYear() + age, born.getMonth(), born.getDate()) : null
}

export const formatBirthdate = (birthdate: string | null | undefined) => (birthdate ?? '').replaceAll('-', '.')
