/*
 * Finishes the onboarding in a fixed order: colour, name, letter, data for the first screens, then
 * the way into the app. A real run stores a landing and marks the user as onboarded, while a
 * rehearsal clears its stores and moves on by itself. A failed name update or fetch holds nobody
 * back, and without a letter there is simply no landing for it.
 */
import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { startAt } from '@/components/kit/screens/startAt'
import { givenName } from '@/domain/account/onboarded'
import { useUpdateMe } from '@/services/account/accountQueries'
import { messageService } from '@/services/letters/message'
import { messagesQuery } from '@/services/letters/messageQueries'
import { recipientsQuery } from '@/services/people/recipientQueries'
import { suggestionService } from '@/services/writing/suggestion'
import { useAuthStore } from '@/stores/account/auth'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { moveWithSession } from '@/stores/account/sessionMove'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { useVeluColorStore } from '@/stores/look/veluColor'
import { sendFirstLetter } from './firstLetter'

const NOTICE_DELAY_MS = 900

/**
 * `as const` keeps the literal shape of the path in its type instead of widening it to `string`.
 */
const mailboxWith = (letterId: string) => `/(tabs)/calendar?focus=${letterId}&mailbox=sent` as const

/** Fetches what the first screens show, so that they open filled. */
const prepareData = (cache: QueryClient) =>
  Promise.allSettled([
    cache.fetchQuery({ ...recipientsQuery, staleTime: 0 }),
    cache.fetchQuery({ ...messagesQuery, staleTime: 0 }),
    cache.fetchQuery({ queryKey: ['suggestions'], queryFn: () => suggestionService.list(), staleTime: 0 }),
  ])

function endRehearsal(letterId: string | undefined) {
  moveWithSession(
    () => {
      useOnboardingLetterStore.getState().reset()
      useSignupTestStore.getState().stop()
    },
    () => startAt(letterId ? mailboxWith(letterId) : '/(tabs)/settings'),
  )
  // Nothing waits for this request, and its failure is swallowed, since the rehearsal is already
  // over.
  if (letterId) setTimeout(() => messageService.firstLetterNotice(letterId).catch(() => {}), NOTICE_DELAY_MS)
}

/** Sends the first letter and lets the user into the app, with or without it. */
export function useFinishOnboarding() {
  const cache = useQueryClient()
  const { mutateAsync: updateMe } = useUpdateMe()
  const [hasStarted, setStarted] = useState(false)

  const start = async () => {
    if (hasStarted) return
    // It is never set back, so a mounted hook finishes only once. Callers can use `hasStarted` to
    // show that it is under way.
    setStarted(true)
    const { name, veluColor, setLanding } = useOnboardingLetterStore.getState()
    if (veluColor) useVeluColorStore.getState().setColor(veluColor)

    // Read once at the start, because `endRehearsal` switches the flag off and every later step
    // has to agree on the mode.
    const isRehearsal = useSignupTestStore.getState().active
    const { user, setOnboarded } = useAuthStore.getState()
    // The letter is signed with the name, which a bad connection may have kept from being saved.
    if (!isRehearsal && name && !givenName(user?.name)) await updateMe({ name }).catch(() => {})
    const letter = await sendFirstLetter(isRehearsal)
    // Comes after the letter, so that the messages fetched can include it. `allSettled` doesn't
    // reject, so a failed fetch can't keep the user out.
    await prepareData(cache)
    if (isRehearsal) return endRehearsal(letter?.id)
    // Has to be stored before `setOnboarded`, which sets the navigation going; the landing must be
    // there by then.
    setLanding(letter && { url: mailboxWith(letter.id), noticeMessageId: letter.id })
    setOnboarded(true) // the route guard leads on
  }
  return { hasStarted, start }
}
