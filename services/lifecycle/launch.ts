import type { QueryClient } from '@tanstack/react-query'
import { isOnboarded } from '@/domain/account/onboarded'
import type { User } from '@/domain/records/account/user'
import { authService } from '@/services/account/auth'
import { appFeaturesQueryOptions } from '@/services/app/features'
import { messagesQuery } from '@/services/letters/messageQueries'
import { withRetry } from '@/services/retry'
import { wait } from '@/services/wait'
import { useAuthStore } from '@/stores/account/auth'

const RETRY_WAITS_MS = [800, 1600]
const PREFETCH_MS = 4000

function welcomeBack(user: User) {
  const { setUser, setOnboarded } = useAuthStore.getState()
  setUser(user)
  setOnboarded(isOnboarded(user))
}

/** A session that the server has refused to renew has lost its tokens. */
async function leaveEndedSession() {
  if (!(await authService.getToken())) useAuthStore.getState().logout()
}

/** Signs in with what the last run left. Without a network the user comes in all the same and is read later. */
export async function restoreSession() {
  const token = await authService.getToken()
  if (!token) return
  const { setToken, setOnboarded } = useAuthStore.getState()
  setToken(token)
  await withRetry(authService.me, RETRY_WAITS_MS, () => true).then(welcomeBack, () => setOnboarded(true))
  await leaveEndedSession()
}

/** For each return to the app: reads the user whom the launch couldn't read, and leaves a session that has ended. */
export async function recheckSession() {
  if (!useAuthStore.getState().user) await authService.me().then(welcomeBack, () => {})
  await leaveEndedSession()
}

/** Fetches what the first screen shows, as far as that is possible in a moment. */
export const prefetchHomeMessages = (cache: QueryClient) =>
  Promise.race([
    Promise.all([cache.prefetchQuery(messagesQuery), cache.prefetchQuery(appFeaturesQueryOptions)]),
    wait(PREFETCH_MS),
  ])
