import { useEffect, useState } from 'react'
import { SPLASH_MIN_MS, splashElapsedMs } from '@/components/kit/liquid/bottle/VeluSplash'
import { hideLaunchScreen } from '@/device/drawing/launchScreen'
import { api } from '@/services/api'
import { applyTestUpdateAtLaunch } from '@/services/app/appUpdate'
import { ENDPOINTS } from '@/services/endpoints'
import { hydrateLetterFonts } from '@/services/letters/letterFont'
import { prefetchHomeMessages, restoreSession } from '@/services/lifecycle/launch'
import { queryClient } from '@/services/lifecycle/queryClient'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { wait } from '@/services/wait'
import { useAuthStore } from '@/stores/account/auth'
import { useLockStore } from '@/stores/account/lock'
import { wakeKeptStores } from '@/stores/keptStore'
import { setVeluColorSender, useVeluColorStore } from '@/stores/look/veluColor'

/** Gives false when the app is restarting into an update. */
async function launch(): Promise<boolean> {
  wakeKeptStores()
  const lockRead = useLockStore.getState().hydrate()
  useNotificationSeenStore.getState().hydrate()
  hydrateLetterFonts()
  useVeluColorStore.getState().hydrate()
  setVeluColorSender(color => api.put(ENDPOINTS.me.veluColor, { color }))

  if (await applyTestUpdateAtLaunch()) return false
  await restoreSession().catch(() => {})
  if (useAuthStore.getState().token) await prefetchHomeMessages(queryClient)
  // Whoever must not see the letters would otherwise see them until the lock is known.
  await lockRead
  return true
}

/** Once in a run: a browser that goes back and forth through its history now and then builds the whole app anew. */
let launched: Promise<boolean> | undefined

/** Reads what the last run left. Behind the splash it `isKnown` who is here; all `isReady` once that has stayed long enough. */
export function useLaunch() {
  const [isKnown, setKnown] = useState(false)
  const [isReady, setReady] = useState(false)
  useEffect(() => {
    hideLaunchScreen()
    launched ??= launch()
    launched.then(async goesOn => {
      setKnown(goesOn)
      const restMs = SPLASH_MIN_MS - splashElapsedMs()
      if (restMs > 0) await wait(restMs)
      setReady(goesOn)
    })
  }, [])
  return { isKnown, isReady }
}
