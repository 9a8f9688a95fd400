import type { QueryClient } from '@tanstack/react-query'
import { isOnboarded } from '../domain/onboarded'
import type { User } from '../domain/records/user'
import { useAuthStore } from '../stores/auth'
import { authService } from './auth'
import { appFeaturesQueryOptions } from './features'
import { messagesQuery } from './messageQueries'
import { withRetry } from './retry'
import { wait } from './wait'

const RETRY_WAITS_MS = [800, 1600]
const PREFETCH_MS = 4000

function welcomeBack(user: User) {
  const { setUser, setOnboarded } = useAuthStore.getState()
  setUser(user)
  setOnboarded(isOnboarded(user))
}

/** Makes up for a launch that could not read the user. A session that the server has ended meanwhile ends here too. */
export async function recoverUser() {
  if (await authService.getToken()) welcomeBack(await authService.me())
  else useAuthStore.getState().logout()
}

/** Signs in with what the last run left. Without a network the user comes in all the same and is read later. */
export async function restoreSession() {
  const token = await authService.getToken()
  if (!token) return
  const { setToken, setOnboarded, logout } = useAuthStore.getState()
  setToken(token)
  try {
    welcomeBack(await withRetry(authService.me, RETRY_WAITS_MS, () => true))
  } catch {
    if (await authService.getToken()) setOnboarded(true)
    else logout()
  }
}

/** Fetches what the first screen shows, as far as that is possible in a moment. */
export const prefetchHomeMessages = (cache: QueryClient) =>
  Promise.race([
    Promise.all([cache.prefetchQuery(messagesQuery), cache.prefetchQuery(appFeaturesQueryOptions)]),
    wait(PREFETCH_MS),
  ])
