import { type QueryClient, useInfiniteQuery, useMutation, useQueryClient } from '@tanstack/react-query'
import { personaIdOf } from '@/domain/people/selfPersona'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate } from '@/services/invalidate'
import { useAuthStore } from '@/stores/account/auth'
import { dailyMemoService } from './memo'
import { recipientsQuery } from './recipientQueries'
import { selfPersonaQuery } from './selfPersonaQueries'

const withNotes = <T extends { id: string }>(records: T[], id: string, notes: string[]) =>
  records.map(record => (record.id === id ? { ...record, notes } : record))

/** Shows the notes wherever they are kept: with the user, with another of their selves, or with the person. */
function showNotes(cache: QueryClient, recipientId: string, notes: string[]) {
  const { user, setUser } = useAuthStore.getState()
  const personaId = personaIdOf(recipientId)
  if (!personaId) {
    cache.setQueryData(recipientsQuery.queryKey, people => people && withNotes(people, recipientId, notes))
  } else if (user && personaId === `sp_${user.id}`) {
    setUser({ ...user, selfNotes: notes })
  } else {
    cache.setQueryData(
      selfPersonaQuery.queryKey,
      list => list && { ...list, personas: withNotes(list.personas, personaId, notes) },
    )
  }
}

const LINES_KEY = ['memoLines']

/** The lines left about a person or an own self for which their notes had no room. */
export const useMemoLines = (recipientId: string) =>
  useInfiniteQuery({
    queryKey: [...LINES_KEY, recipientId],
    queryFn: ({ pageParam }) => dailyMemoService.ofRecipient(recipientId, pageParam),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ next }) => next,
    select: ({ pages }) => pages.flatMap(({ memos }) => memos),
  })

export function useRemoveMemoLine(recipientId: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (memoId: string) => dailyMemoService.remove(recipientId, memoId),
    onSuccess: () => invalidate(cache, [...LINES_KEY, recipientId]),
  })
}

export function useSaveMemo() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: dailyMemoService.save,
    onSuccess: ({ rewardMl, notes, noteAdded }, { recipientId }) => {
      // Without a list in the answer, the notes that are there stay: the person page would save an empty one for good.
      if (noteAdded && notes) showNotes(cache, recipientId, notes)
      const isAboutSelf = personaIdOf(recipientId) !== null
      if (isAboutSelf) invalidate(cache, selfPersonaQuery.queryKey)
      if (isAboutSelf || rewardMl > 0) refreshUser().catch(() => {})
      invalidate(cache, recipientsQuery.queryKey, ['pointTransactions'], ['suggestions'], LINES_KEY)
    },
  })
}
