import { QueryClient } from '@tanstack/react-query'
import { forgetShare } from '@/device/sharing/shareIntake'
import { isOnboarded } from '@/domain/account/onboarded'
import type { PhoneLinkResult } from '@/services/account/auth'
import { forgetPushes, registerPush } from '@/services/app/push'
import { isNotFound } from '@/services/refusal'
import { onAccountJoined, onUserLeft, useAuthStore } from '@/stores/account/auth'
import { forgetHalfDone } from '@/stores/halfDone'
import { useCalendarLinkStore } from '@/stores/home/deviceLinks'
import { forgetPhotoSuggestions } from '@/stores/home/photoRun'
import { useMessageStore } from '@/stores/letters/message'
import { saveRecentRecipientNames } from '@/stores/people/recentRecipients'

// A browser without a network still reaches a service on its own machine, and a write that can't go out must say so.
const networkMode = 'always'

/** Twice, unless the answer was that there is no such thing. */
const retry = (failures: number, error: unknown) => failures < 2 && !isNotFound(error)

/** The app-wide cache of what the server answered. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry, staleTime: 300_000, networkMode }, mutations: { networkMode } },
})

/** Drops what was fetched. What is on screen is fetched anew, in the session that holds now. */
function forgetFetched() {
  queryClient.resetQueries()
  useMessageStore.getState().setMessages([])
}

// What belongs to a user leaves with them: nothing that was fetched, begun, shared or shown is there for the next one.
onUserLeft(() => {
  // Nobody is left to fetch anything for.
  if (!useAuthStore.getState().token) queryClient.clear()
  forgetFetched()
  useMessageStore.getState().clearDraft()
  forgetHalfDone()
  forgetPhotoSuggestions()
  saveRecentRecipientNames([])
  useCalendarLinkStore.getState().forget()
  forgetShare()
  forgetPushes()
})

// What is there by now came from both.
onAccountJoined(forgetFetched)

/** Goes on in the account that a verified number has led to. */
export function enterLinkedAccount({ user, merged, switched }: PhoneLinkResult) {
  const { messages: _, ...writing } = useMessageStore.getState()
  const { user: before, setUser, setOnboarded } = useAuthStore.getState()
  setUser(user)
  if (merged || switched) {
    // Where another id has come with it, that has happened already.
    if (!before || before.id === user.id) forgetFetched()
    registerPush() // which belongs to the session, and this is a new one
  }
  if (switched) setOnboarded(isOnboarded(user))
  // Two accounts became one, maybe under the other's id: the letter being written is still this user's.
  if (merged) useMessageStore.setState(writing)
}
