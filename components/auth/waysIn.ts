import { googleSignInAvailable } from '@/device/security/googleSignIn'
import type { LoginMethod } from '@/stores/account/lastLoginMethod'

const WAYS_IN: LoginMethod[] = googleSignInAvailable ? ['phone', 'email', 'google'] : ['phone', 'email']

/** The ways to sign in, with the one used last in front. */
export const waysIn = (last: LoginMethod | null): LoginMethod[] =>
  [...WAYS_IN].sort((a, b) => Number(b === last) - Number(a === last))
