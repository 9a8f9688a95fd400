import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { withTexts } from '@/domain/changes'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { Recipient, RecipientDraft } from '@/domain/records/people/recipient'
import { invalidate, PEOPLE_KEYS } from '@/services/invalidate'
import { onPresent } from '@/services/onPresent'
import { useAuthStore } from '@/stores/account/auth'
import { saveRecentRecipientNames } from '@/stores/people/recentRecipients'
import { useRecipientCountStore } from '@/stores/people/recipientCount'
import { recipientService } from './recipient'

/** What is left behind names people, and lets go of those who are deleted. */
const LEFT_BEHIND = [['guardians'], ['legacy'], ['legacyWills'], ['careInstructions']]
/** With somebody who was deleted come back the letters to them. */
const RETURN_KEYS = [...PEOPLE_KEYS, ['messages'], ['message'], ['pointTransactions'], ...LEFT_BEHIND]

export const recipientsQuery = queryOptions({
  queryKey: ['recipients'],
  queryFn: async () => {
    const { user } = useAuthStore.getState()
    const recipients = await recipientService.list()
    // The device keeps nothing that tells of private people.
    const shown = recipients.filter(({ isPrivate }) => !isPrivate)
    saveRecentRecipientNames(shown.map(({ name }) => name))
    if (user) useRecipientCountStore.getState().save(user.id, shown.length)
    return recipients
  },
})

export const useRecipients = () => useQuery(recipientsQuery)

/**
 * Gives somebody as they are by now. A letter that is being written holds its people as they were when they were chosen,
 * and a phone or a birthday may have been added since.
 */
export function useAsToday() {
  const user = useAuthStore(store => store.user)
  const { data: people } = useRecipients()
  return (person: Recipient): Recipient =>
    isSelfRecipientId(person.id)
      ? { ...person, birthdate: user?.birthdate ?? null }
      : (people?.find(({ id }) => id === person.id) ?? person)
}

/** Fetches a person as they are now; undefined when they are no longer among those shown. */
export function useFetchRecipient() {
  const cache = useQueryClient()
  return async (id: string) => {
    const people = await cache.fetchQuery({ ...recipientsQuery, staleTime: 0, retry: false })
    return people.find(person => person.id === id)
  }
}

export function useAddRecipient() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (draft: RecipientDraft) => recipientService.add(draft),
    onSuccess: () => invalidate(cache, ...RETURN_KEYS, ['inviteJoins']),
  })
}

/** Takes what makes the new record of the present one. */
export function useUpdateRecipient() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ person, change }: { person: Recipient; change: (present: Recipient) => RecipientDraft }) =>
      onPresent(person, present => recipientService.update(present, change(recipientService.hydrate(present)))),
    onSuccess: ({ id }) => invalidate(cache, ...PEOPLE_KEYS, ['recipientInvite', id], ...LEFT_BEHIND),
  })
}

/** Notes of names and days of somebody that they don't tell of their death. All that goes by it hears of it at once. */
export function useDenyDeath() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ person, words }: { person: Recipient; words: readonly string[] }) =>
      onPresent(person, present =>
        recipientService.update(present, { notTheirDeath: withTexts(present.notTheirDeath ?? [], words) }),
      ),
    onSuccess: saved => {
      cache.setQueryData(recipientsQuery.queryKey, people =>
        people?.map(person => (person.id === saved.id ? { ...person, ...saved } : person)),
      )
      invalidate(cache, ...PEOPLE_KEYS, ['recipientInvite', saved.id], ...LEFT_BEHIND)
    },
  })
}

type PinChange = {
  id: string
  pinned: boolean
  /** Called just before the list changes, for a screen that animates the new order. */
  beforeApply?: () => void
}

/** The list shows the change at once, and takes it back when the server refuses it. */
export function useSetRecipientPinned() {
  const cache = useQueryClient()
  const { queryKey } = recipientsQuery
  return useMutation({
    mutationFn: ({ id, pinned }: PinChange) => recipientService.setPinned(id, pinned),
    onMutate: async ({ id, pinned, beforeApply }) => {
      await cache.cancelQueries({ queryKey })
      const before = cache.getQueryData(queryKey)
      beforeApply?.()
      const pinnedAt = pinned ? new Date().toISOString() : null
      cache.setQueryData(queryKey, people =>
        people?.map(person => (person.id === id ? { ...person, pinnedAt } : person)),
      )
      return before
    },
    onError: (_error, _change, before) => cache.setQueryData(queryKey, before),
    onSettled: () => invalidate(cache, queryKey),
  })
}

export function useDeleteRecipient() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (id: string) => recipientService.remove(id),
    onSuccess: () => invalidate(cache, ...PEOPLE_KEYS, ...LEFT_BEHIND),
  })
}

export function useRestoreRecipient() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (id: string) => recipientService.restore(id),
    onSuccess: () => invalidate(cache, ...RETURN_KEYS),
  })
}
