import { QueryClient } from '@tanstack/react-query'
import { useAuthStore } from '../../stores/auth'
import { useMessageStore } from '../../stores/message'

// A browser without a network still reaches a service on its own machine, and a write that can't go out must say so.
const networkMode = 'always'

/** The app-wide cache of what the server answered. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: 2, staleTime: 300_000, networkMode }, mutations: { networkMode } },
})

// What one user has fetched or begun to write must never show to the next.
useAuthStore.subscribe((now, before) => {
  const isSignedOut = before.token !== null && now.token === null
  const isSomeoneElse = before.user !== null && before.user.id !== now.user?.id
  if (!isSignedOut && !isSomeoneElse) return
  queryClient.clear()
  const { setMessages, clearDraft } = useMessageStore.getState()
  setMessages([])
  clearDraft()
})
