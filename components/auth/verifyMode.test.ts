/*
 * Checks which reason for verifying a number wins when several apply. A pending sign-up goes
 * before a missing phone, and that before the mode asked for.
 */
import type { User } from '@/domain/records/account/user'
import type { PendingSignup } from '@/stores/account/auth'
import { verifyMode } from './verifyMode'

const pendingSignup = { provider: 'google' } as PendingSignup
const user = (fields: Partial<User>) => ({ phone: null, ...fields }) as User

// With phoneOptional or phoneDeferred set, a null phone doesn't count as lacking, so the choice
// falls through to the mode asked for, and undefined gives signup.
test.each<[string, User | null, PendingSignup | null, string | undefined, string]>([
  ['an account without a phone', user({}), null, 'login', 'link'],
  ['a proved address comes first', user({}), pendingSignup, 'login', 'provider'],
  ['an account from abroad', user({ phoneOptional: true }), null, undefined, 'signup'],
  ['an account that may wait', user({ phoneDeferred: true }), null, undefined, 'signup'],
  ['nobody, coming back', null, null, 'login', 'login'],
  ['nobody, new', null, null, undefined, 'signup'],
])('%s', (_, user, pendingSignup, asked, mode) => expect(verifyMode({ user, pendingSignup }, asked)).toBe(mode))
