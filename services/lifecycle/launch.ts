import type { QueryClient } from '@tanstack/react-query'
import { isOnboarded } from '@/domain/account/onboarded'
import type { User } from '@/domain/records/account/user'
import { refreshUser } from '@/services/account/accountQueries'
import { authService } from '@/services/account/auth'
import { appFeaturesQueryOptions } from '@/services/app/features'
import { messagesQuery } from '@/services/letters/messageQueries'
import { withRetry } from '@/services/retry'
import { wait } from '@/services/wait'
import { useAuthStore } from '@/stores/account/auth'
import { writeWhatWaits } from '@/stores/letters/composeAutosave'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const RETRY_WAITS_MS = [800, 1600]
const PREFETCH_MS = 4000
/** On a line on which nothing arrives, the splash would otherwise stand for half a minute. */
const READ_AT_LAUNCH_MS = 4000
const ASK_AGAIN_MS = 5000

function welcomeBack(user: User) {
  const { user: known, setUser, setOnboarded } = useAuthStore.getState()
  // A page may have read them meanwhile, and have changed something since.
  if (!known) setUser(user)
  setOnboarded(isOnboarded(known ?? user))
}

/** A session that the server has refused to renew has lost its tokens. */
async function leaveEndedSession() {
  if (!(await authService.getToken())) useAuthStore.getState().logout()
}

/** Signs in with what the last run left. Without a network the user comes in all the same and is read later. */
export async function restoreSession() {
  const token = await authService.getToken()
  // The last run may have ended in the midst of a sign-out.
  if (!token) return useAuthStore.getState().logout()
  const { setToken, setOnboarded } = useAuthStore.getState()
  setToken(token)
  const readUser = () => authService.me({ timeout: READ_AT_LAUNCH_MS })
  await withRetry(readUser, RETRY_WAITS_MS, () => true).then(welcomeBack, () => setOnboarded(true))
  await leaveEndedSession()
}

/** Reads the user as they are by now, and leaves a session that has been ended elsewhere. */
export async function recheckSession() {
  const { user, token } = useAuthStore.getState()
  await (user ? refreshUser() : authService.me().then(welcomeBack)).catch(() => {})
  // Signing in again brings back what was being written.
  writeWhatWaits()
  await leaveEndedSession()
  if (token && !useAuthStore.getState().token)
    showToast('로그인이 끝났어요\n다시 로그인해 주세요', 'info', LONG_TOAST_MS)
}

/** Whom the launch has let in without their record is asked for until it is there. */
export async function readUnknownUser() {
  const isUnknown = () => {
    const { token, user } = useAuthStore.getState()
    return token !== null && !user
  }
  for (; isUnknown(); await wait(ASK_AGAIN_MS)) await recheckSession().catch(() => {})
}

/** Fetches what the first screen shows, as far as that is possible in a moment. */
export const prefetchHomeMessages = (cache: QueryClient) =>
  Promise.race([
    Promise.all([cache.prefetchQuery(messagesQuery), cache.prefetchQuery(appFeaturesQueryOptions)]),
    wait(PREFETCH_MS),
  ])
