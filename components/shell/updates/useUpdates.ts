import { usePathname } from 'expo-router'
import { useEffect, useRef } from 'react'
import { create } from 'zustand'
import { hasJustTapped } from '@/components/shell/incoming/usePushNavigation'
import { useOnAppState } from '@/components/shell/recurring/appState'
import { isUpdateWaiting } from '@/device/system/updates'
import { checkAppUpdate, restoreUpdateChannel, showWhatsNewIfUpdated } from '@/services/app/appUpdate'
import { restartForUpdate } from '@/services/restart'

const RESTART_AFTER_AWAY_MS = 1_800_000
/** The tabs, where a restart costs nobody their place. */
const TAB_ROOT_PATHS = ['/', '/calendar', '/people', '/settings', '/write']

/** Restarts into a downloaded update when the user comes back after a long while, unless a letter has called them. */
function useRestartAfterAbsence() {
  const path = usePathname()
  const leftAt = useRef<number | null>(null)
  useOnAppState(state => {
    if (state === 'background') leftAt.current = Date.now()
    if (state !== 'active' || leftAt.current === null) return
    const awayMs = Date.now() - leftAt.current
    leftAt.current = null
    if (awayMs < RESTART_AFTER_AWAY_MS || !TAB_ROOT_PATHS.includes(path) || hasJustTapped()) return
    if (isUpdateWaiting()) restartForUpdate()
  })
}

/** Whether the installed app is too old to go on. */
const useIsBlocked = create(() => false)

/** A check that fails says nothing: what was known holds. */
const check = async () => {
  try {
    useIsBlocked.setState((await checkAppUpdate()).blocked)
  } catch {}
}

/** Keeps the app up to date. Gives whether the installed app is too old to go on. */
export function useUpdates(isSettled: boolean): boolean {
  useEffect(() => {
    restoreUpdateChannel().finally(check)
  }, [])
  useOnAppState(state => {
    if (state === 'active') check()
  })
  useRestartAfterAbsence()
  useEffect(() => {
    if (isSettled) showWhatsNewIfUpdated()
  }, [isSettled])
  return useIsBlocked()
}
