/*
 * Mounts the work that goes on behind the screens: the turn of the day, usage figures, engagement,
 * the lock, session checks and syncs. The stores give who is signed in and what is already loaded,
 * and these facts become the conditions under which the tasks and effects below run. Changes of
 * the app's state go through one handler, which locks, tells the query library about focus and
 * passes the state on to the bell. The order matters at the start, where useNewDay has to come
 * before the other hooks.
 */
import { focusManager } from '@tanstack/react-query'
import { useEffect } from 'react'
import { startSilentProbeGuard } from '@/device/media/silentSwitch'
import { resumePendingProfileSave } from '@/services/account/pendingProfile'
import { registerPush } from '@/services/app/push'
import { reportLetterFont } from '@/services/letters/letterFont'
import { finishTakingBack } from '@/services/letters/takeBack'
import { readUnknownUser, recheckSession } from '@/services/lifecycle/launch'
import { queryClient } from '@/services/lifecycle/queryClient'
import { onAppStateForBell, syncTimezone } from '@/services/lifecycle/resumeSync'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { endLeftSessions } from '@/services/session'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { useLetterFontStore } from '@/stores/letters/letterFont'
import { syncVeluColor, useVeluColorStore } from '@/stores/look/veluColor'
import { useForegroundTask, useOnAppState } from './appState'
import { useEngagement } from './useEngagement'
import { useFiguresOfUser } from './useFiguresOfUser'
import { useNewDay } from './useNewDay'
import { useUsageRefresh } from './useUsageRefresh'

/**
 * The store is read a second time after hydrate, since a state taken before the wait would still
 * hold the colour from before it.
 */
async function syncLiquidColor() {
  await useVeluColorStore.getState().hydrate()
  await syncVeluColor(useVeluColorStore.getState().color)
}

/** What no screen asks for: syncs, reports and the lock, for as long as the app runs. */
export function useRecurringWork(isReady: boolean) {
  const signedIn = useAuthStore(({ token }) => token !== null)
  const userId = useAuthStore(({ user }) => user?.id)
  const onboarded = useAuthStore(store => store.onboarded)
  const fontKnown = useLetterFontStore(store => store.hydrated)
  const autoLocks = useLockStore(({ biometricEnabled, autoLockEnabled }) => biometricEnabled && autoLockEnabled)

  // The first of them: it has the clock notice another time zone, and the others ask what day it is.
  useNewDay()
  useUsageRefresh()
  useFiguresOfUser(userId)
  useEngagement(signedIn)
  useEffect(startSilentProbeGuard, [])

  useOnAppState(state => {
    // Only 'background' locks; a passing 'inactive' does not.
    if (state === 'background' && autoLocks) useLockStore.getState().lock()
    // React Native has no window focus events for React Query to hear, so focus is set by hand,
    // and 'inactive' counts as unfocused too.
    focusManager.setFocused(state === 'active')
    onAppStateForBell(state, queryClient, signedIn)
  })

  // A user whom the launch or the sign-in has just read is read again only at a return.
  useForegroundTask(isReady && signedIn, isReturn => (isReturn ? recheckSession().catch(() => {}) : readUnknownUser()))
  // Needs no sign-in, so it also runs when nobody is signed in.
  useForegroundTask(isReady, () => endLeftSessions().catch(() => {}))
  useForegroundTask(signedIn, () => useNotificationSeenStore.getState().sync())
  useForegroundTask(signedIn, () => registerPush())
  // signedIn goes by the token and userId by the user record, so a token whose user is not yet
  // read holds this task and the next one back.
  useForegroundTask(signedIn && !!userId, resumePendingProfileSave)
  useForegroundTask(signedIn && !!userId, () => finishTakingBack(queryClient))
  useForegroundTask(signedIn, syncTimezone)

  useEffect(() => {
    // Waits until the font store is hydrated, since the choice is not known before that.
    if (signedIn && fontKnown) reportLetterFont()
  }, [signedIn, fontKnown])
  useEffect(() => {
    if (isReady && signedIn && onboarded) syncLiquidColor()
  }, [isReady, signedIn, onboarded])
}
