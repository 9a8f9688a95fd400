/**
 * The local day that a birth date names, or null. Read by hand: Date takes a bare date as UTC,
 * which moves the birthday in some time zones.
 */
export function birthday(birthdate: string | null | undefined): Date | null {
  const [year = 0, month = 0, day = 0] = (birthdate ?? '').split('-').map(Number)
  const date = new Date(year, month - 1, day)
  return date.getMonth() === month - 1 && date.getDate() === day ? date : null
}

export function computeAge(birthdate: string | null | undefined, today = new Date()): number | null {
  const born = birthday(birthdate)
  if (!born) return null
  const months = today.getMonth() - born.getMonth()
  const isBirthdayAhead = months < 0 || (months === 0 && today.getDate() < born.getDate())
  const age = today.getFullYear() - born.getFullYear() - (isBirthdayAhead ? 1 : 0)
  return age >= 0 && age < 150 ? age : null
}

export const formatBirthdate = (birthdate: string | null | undefined) => (birthdate ?? '').replaceAll('-', '.')
