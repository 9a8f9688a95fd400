const YOUNGEST = 5
const OLDEST = 90
/** How far from the present the choice starts. */
const YEARS_AWAY = 10

/** The ages at which the user can meet a past or future self. */
export function personaAges(isPast: boolean, presentAge: number) {
  const oldest = presentAge < OLDEST ? OLDEST : presentAge + YEARS_AWAY
  const [first, last] = isPast ? [YOUNGEST, presentAge - 1] : [presentAge + 1, oldest]
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, i) => first + i)
}

/** The age ten years away, or the last one that the list has in that direction. */
export const usualPersonaAge = (isPast: boolean, ages: number[]) =>
  isPast ? (ages.at(-YEARS_AWAY) ?? ages[0]) : (ages[YEARS_AWAY - 1] ?? ages.at(-1))
