import { focusManager } from '@tanstack/react-query'
import { useEffect } from 'react'
import { startSilentProbeGuard } from '../../../device/silentSwitch'
import { recheckSession } from '../../../services/launch'
import { reportLetterFont } from '../../../services/letterFont'
import { useNotificationSeenStore } from '../../../services/notificationSeen'
import { resumePendingProfileSave } from '../../../services/pendingProfile'
import { registerPush } from '../../../services/push'
import { onAppStateForBell, syncTimezone } from '../../../services/resumeSync'
import { useAuthStore } from '../../../stores/auth'
import { useLetterFontStore } from '../../../stores/letterFont'
import { useLockStore } from '../../../stores/lock'
import { syncVeluColor, useVeluColorStore } from '../../../stores/veluColor'
import { queryClient } from '../queryClient'
import { useForegroundTask, useOnAppState } from './appState'
import { useEngagement } from './useEngagement'
import { useFiguresOfUser } from './useFiguresOfUser'
import { useUsageRefresh } from './useUsageRefresh'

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

  useUsageRefresh()
  useFiguresOfUser(userId)
  useEngagement(signedIn)
  useEffect(startSilentProbeGuard, [])

  useOnAppState(state => {
    if (state === 'background' && autoLocks) useLockStore.getState().lock()
    focusManager.setFocused(state === 'active')
    onAppStateForBell(state, queryClient, signedIn)
  })

  // Until then the launch reads the session itself.
  useForegroundTask(isReady && signedIn, () => recheckSession().catch(() => {}))
  useForegroundTask(signedIn, () => useNotificationSeenStore.getState().sync())
  useForegroundTask(signedIn, registerPush)
  useForegroundTask(signedIn && !!userId, resumePendingProfileSave)
  useForegroundTask(signedIn, syncTimezone)

  useEffect(() => {
    if (signedIn && fontKnown) reportLetterFont()
  }, [signedIn, fontKnown])
  useEffect(() => {
    if (isReady && signedIn && onboarded) syncLiquidColor()
  }, [isReady, signedIn, onboarded])
}
