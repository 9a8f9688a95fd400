import { create } from 'zustand'
import { tokenStore } from '@/device/storage/tokenStore'
import { blockNewRequests, unblockRequests } from '@/device/system/network'
import { reloadApp } from '@/device/system/updates'
import { wait } from './wait'

/** The saved key under which the next start finds when the app last restarted for an update. */
export const OTA_RESTART_KEY = 'ota_restart_at'
export const RESTARTING_MESSAGE = 'app_restarting'

const FIRST_WAIT_MS = 700
const DRAIN_MS = 3000
const POLL_MS = 50
const LAST_WAIT_MS = 950

/** Whether the app is about to restart into an update. Views subscribe to it; other code asks `isRestarting`. */
export const useIsRestarting = create(() => false)
export const { getState: isRestarting, setState: setRestarting } = useIsRestarting

let openRequests = 0
export const requestStarted = () => {
  openRequests++
}
export const requestEnded = () => {
  openRequests = Math.max(0, openRequests - 1)
}

/** Lets open requests finish, then reloads the app into a downloaded update. Returns only when that failed. */
export async function restartForUpdate() {
  setRestarting(true)
  blockNewRequests(RESTARTING_MESSAGE)
  const startedAt = Date.now()
  await wait(FIRST_WAIT_MS)
  while (openRequests > 0 && Date.now() - startedAt < DRAIN_MS) await wait(POLL_MS)
  await wait(LAST_WAIT_MS)
  await tokenStore.set(OTA_RESTART_KEY, String(Date.now())).catch(() => {})
  try {
    await reloadApp()
  } catch {
    setRestarting(false)
    unblockRequests()
  }
}
