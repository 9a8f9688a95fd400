import type { User } from '@/domain/records/account/user'

/** The steps of onboarding that nobody reaches without having given a birth date, since an age is asked for there. */
const STEPS_AFTER_BIRTHDATE = ['velu-color', 'invite', 'complete']
const STEPS = ['profile', 'birthdate', ...STEPS_AFTER_BIRTHDATE]

type Session = {
  token: string | null
  user: Pick<User, 'phone' | 'phoneOptional' | 'phoneDeferred' | 'birthdate'> | null
  onboarded: boolean
  /** The birth-date step was passed in this run, though the server may not know it yet. */
  hasGivenBirthdate: boolean
}

/** Whether the account still needs a phone number before anything else. */
export const lacksPhone = (user: Session['user']) =>
  user !== null && !user.phone && !user.phoneOptional && !user.phoneDeferred

type GuardedRoute = '/(auth)' | '/(auth)/verify' | '/(auth)/profile' | '/(tabs)'

/** Where someone must go instead of the route shown; null when they may stay. */
export function redirectFor(
  { token, user, onboarded, hasGivenBirthdate }: Session,
  [group, screen = '']: readonly string[],
): GuardedRoute | null {
  const isSigningIn = group === '(auth)'
  const isStep = isSigningIn && STEPS.includes(screen)
  // The steps of onboarding have an account to fill, and without one no end.
  if (!token) return isSigningIn && !isStep ? null : '/(auth)'
  if (lacksPhone(user)) {
    return isSigningIn && screen === 'verify' ? null : '/(auth)/verify'
  }
  if (onboarded) return isSigningIn ? '/(tabs)' : null
  const mayStay = isStep && (!STEPS_AFTER_BIRTHDATE.includes(screen) || hasGivenBirthdate || !!user?.birthdate)
  return mayStay ? null : '/(auth)/profile'
}
