import { isAxiosError } from 'axios'
import { readDeviceFacts } from '@/device/system/deviceFacts'
import {
  askForNotifications,
  clearTray,
  ensureAndroidChannel,
  listenForPushes,
  notificationPermission,
  pushProjectId,
  pushToken,
  setBadge,
} from '@/device/system/notifications'
import { api } from '@/services/api'
import { API_BASE_URL } from '@/services/baseUrl'
import { ENDPOINTS } from '@/services/endpoints'
import { isUnanswered } from '@/services/refusal'
import { withRetry } from '@/services/retry'
import { useAuthStore } from '@/stores/account/auth'
import { errorText } from './diag'

const DENIAL_PAUSE_MS = 900_000
const RETRY_WAITS_MS = [1500, 4000]

let registeredToken: string | null = null
let running: Promise<string | null> | null = null
let deniedAt = 0
let asked = false

// A browser has no token to be reached by, so it listens for as long as someone is signed in.
useAuthStore.subscribe(({ user }) => listenForPushes(API_BASE_URL, user?.id))

const isTransientNetworkError = (error: unknown) =>
  isAxiosError(error)
    ? isUnanswered(error) || (error.response?.status ?? 0) >= 500
    : /timeout|network|fetch/i.test(errorText(error))

function reportFailure(reason: string): null {
  api.post(ENDPOINTS.me.pushTokenFailure, { reason, platform: 'android' }).catch(() => {})
  return null
}

async function permissionStatus(userInitiated: boolean) {
  const { status, canAskAgain } = await notificationPermission()
  // On its own the app asks once; later the user has to want it.
  if (status === 'granted' || !canAskAgain || (asked && !userInitiated)) return status
  asked = true
  return (await askForNotifications()).status
}

async function register(userInitiated: boolean): Promise<string | null> {
  await ensureAndroidChannel()
  const status = await permissionStatus(userInitiated)
  if (status !== 'granted') {
    deniedAt = Date.now()
    reportFailure(`permission_${status}`)
    registeredToken = null
    api.delete(ENDPOINTS.me.pushToken).catch(() => {})
    return null
  }
  const projectId = pushProjectId()
  if (!projectId) return reportFailure('no_project_id')
  const token = await withRetry(() => pushToken(projectId), RETRY_WAITS_MS, isTransientNetworkError)
  if (!token) return reportFailure('no_token')
  const { id, model } = readDeviceFacts()
  const registration = { token, platform: 'android', deviceId: id || undefined, deviceName: model || undefined }
  await withRetry(() => api.post(ENDPOINTS.me.pushToken, registration), RETRY_WAITS_MS, isTransientNetworkError)
  registeredToken = token
  return token
}

/**
 * Lets the server reach this phone; gives the token, or null when it can't.
 * A user who refused is left alone for a while, unless they ask for it.
 */
export async function registerPush({ userInitiated = false } = {}): Promise<string | null> {
  if (!readDeviceFacts().isPhysical) return null
  if (running) return running
  if (!userInitiated && Date.now() - deniedAt < DENIAL_PAUSE_MS) return null
  running = register(userInitiated)
    .catch(error => {
      const retried = isTransientNetworkError(error) ? ` (재시도 ${RETRY_WAITS_MS.length}회 후)` : ''
      return reportFailure(`exception_${errorText(error)}${retried}`)
    })
    .finally(() => {
      running = null
    })
  return running
}

/** Sets the number on the app's icon, where the launcher shows one. */
export function syncBadgeCount(count: number) {
  setBadge(count).catch(() => {})
}

/** What the phone still shows of a user's letters goes with them. */
export function forgetPushes() {
  syncBadgeCount(0)
  clearTray().catch(() => {}) // what stays can be wiped away
}

export async function unregisterPush() {
  syncBadgeCount(0)
  if (!registeredToken) return
  const token = registeredToken
  registeredToken = null
  await api.delete(ENDPOINTS.me.pushToken, { data: { token } }).catch(() => {})
}
