import { router } from 'expo-router'
import { startAt } from '@/components/kit/screens/startAt'
import { isOnboarded } from '@/domain/account/onboarded'
import type { PhoneLinkResult, SignedIn, SignInResult } from '@/services/account/auth'
import { enterLinkedAccount } from '@/services/lifecycle/queryClient'
import { type PendingSignup, useAuthStore } from '@/stores/account/auth'
import { clearOtpSession } from '@/stores/account/otpSession'
import { moveWithSession } from '@/stores/account/sessionMove'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { showAccountSwitchedNotice } from './accountSwitchedNotice'

const SWITCHED_NOTICE_DELAY_MS = 600

/**
 * Comes before every way in. The sign-up that someone else left half done must not end on the account of whoever
 * signs in next. A rehearsal changes nothing.
 */
export function beginSignIn() {
  if (useSignupTestStore.getState().active) return
  const { setPendingSignup, setOnboarded } = useAuthStore.getState()
  setPendingSignup(null)
  setOnboarded(false)
}

const firstScreen = (isDone: boolean) => (isDone ? '/(tabs)' : '/(auth)/profile')

/** Takes up a new session and leads on: to the phone that is still missing, the first steps, or home. */
export function enterSession({ token, user, isNew, needPhone = false }: SignedIn) {
  const isDone = !isNew && isOnboarded(user)
  clearOtpSession()
  moveWithSession(
    () => {
      const { setPendingSignup, setToken, setUser, setOnboarded } = useAuthStore.getState()
      setPendingSignup(null)
      setToken(token)
      setUser(user)
      setOnboarded(needPhone || isDone)
    },
    () => startAt(needPhone ? '/(auth)/verify' : firstScreen(isDone)),
  )
}

/** Goes on from a proved e-mail address: into its account, or to the phone that a new account needs. */
export function enterOrSignUp(answer: SignInResult, provider: PendingSignup['provider']) {
  if (answer.token !== undefined) return enterSession(answer)
  const { signupTicket, needPhone, email, overseasAllowed = false } = answer
  if (!needPhone || !signupTicket) return
  const { setPendingSignup, setOnboarded } = useAuthStore.getState()
  setPendingSignup({ signupTicket, provider, email, overseasAllowed })
  setOnboarded(false)
  router.navigate('/(auth)/verify')
}

/** Goes on in the account that now has a phone, which may be another one than before. */
export function enterLinkedSession(link: PhoneLinkResult) {
  const isDone = isOnboarded(link.user)
  clearOtpSession()
  moveWithSession(
    () => {
      enterLinkedAccount(link)
      useAuthStore.getState().setOnboarded(isDone)
    },
    () => startAt(firstScreen(isDone)),
  )
  if (link.switched) setTimeout(showAccountSwitchedNotice, SWITCHED_NOTICE_DELAY_MS)
}
