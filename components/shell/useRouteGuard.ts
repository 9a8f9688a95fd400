import { router, useGlobalSearchParams, usePathname, useSegments } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { startAt } from '@/components/kit/screens/startAt'
import { redirectFor } from '@/domain/app/routeGuard'
import { messageService } from '@/services/letters/message'
import { useAuthStore } from '@/stores/account/auth'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { useIsMoving } from '@/stores/account/sessionMove'
import { useSignupTestStore } from '@/stores/account/signupTest'

const NOTICE_DELAY_MS = 900
/** A browser is still on its way back through its history, and would lay the letter in place of the mailbox. */
const LETTER_AFTER_MS = 500
/** A move to the screen already shown changes no route. */
const MOVE_AT_THE_LATEST_MS = 500

/** Developers' pages are no part of the app, and open to everybody who has a build with them. */
const HAS_DEV_PAGES = __DEV__ || process.env.EXPO_PUBLIC_DEV_PAGES === '1'

/** Owner and test accounts may rehearse the sign-up: it ends when they leave its screens again. */
function isRehearsing(isSigningIn: boolean) {
  const { active, entered, markEntered, stop } = useSignupTestStore.getState()
  if (!active) return false
  if (isSigningIn) markEntered()
  else if (entered) stop()
  return isSigningIn || !entered
}

/** Where the first letter lies that onboarding has just sent, once. */
function takeLanding(): string | null {
  const { landing, reset } = useOnboardingLetterStore.getState()
  if (!landing) return null
  reset()
  setTimeout(() => messageService.firstLetterNotice(landing.noticeMessageId).catch(() => {}), NOTICE_DELAY_MS)
  return landing.url
}

/** Lets nobody onto a screen that isn't theirs yet. True once a route was accepted. */
export function useRouteGuard(isOn: boolean): boolean {
  const [isRouted, setRouted] = useState(false)
  const segments: string[] = useSegments()
  const route = segments.join('/')
  const { token, user, onboarded } = useAuthStore()
  const isMoving = useIsMoving()
  const params = useGlobalSearchParams()
  const pathname = usePathname()
  /** The letter whose link has brought someone here who has to sign in first. */
  const awaitedLetter = useRef<string>(undefined)
  const wasSignedIn = useRef(false)
  const goToSignIn = useEffectEvent(() => {
    // Whoever has just signed out leaves no letter to the next one.
    if (segments[0] === 'l' && !wasSignedIn.current) awaitedLetter.current = pathname
    startAt('/(auth)')
  })
  const accept = useEffectEvent(() => {
    wasSignedIn.current = token !== null
    setRouted(true)
    const letter = awaitedLetter.current
    if (segments[0] !== '(tabs)' || !letter) return
    awaitedLetter.current = undefined
    // Back from the letter leads to where it lies.
    router.replace('/(tabs)/calendar?mailbox=received')
    setTimeout(() => router.push(letter), LETTER_AFTER_MS)
  })
  const goHome = useEffectEvent(() => {
    // The intro shares the address "/" with home and is found first, so what that address asks for is handed on.
    const home = route === '(auth)' && Object.keys(params).length > 0 ? { pathname: '/(tabs)', params } : '/(tabs)'
    startAt(takeLanding() ?? home)
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new route is what ends a move
  useEffect(() => useIsMoving.setState(false), [route])
  useEffect(() => {
    if (!isMoving) return
    const timer = setTimeout(() => useIsMoving.setState(false), MOVE_AT_THE_LATEST_MS)
    return () => clearTimeout(timer)
  }, [isMoving])

  useEffect(() => {
    // On its way through a browser's history the app shows no route for a moment.
    if (!isOn || isMoving || !route) return
    const shown = route.split('/')
    const isFree = isRehearsing(shown[0] === '(auth)') || (HAS_DEV_PAGES && shown[0] === 'dev')
    const hasGivenBirthdate = !!user && useOnboardingLetterStore.getState().birthdateGivenBy === user.id
    const redirect = isFree ? null : redirectFor({ token, user, onboarded, hasGivenBirthdate }, shown)
    if (!redirect) return accept()
    if (redirect === '/(tabs)') goHome()
    else if (redirect === '/(auth)') goToSignIn()
    else startAt(redirect)
  }, [isOn, isMoving, route, token, user, onboarded])

  return isRouted
}
