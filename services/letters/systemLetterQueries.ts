/*
 * Caches the service's letters and writes a reaction into that list without fetching it again. A
 * failed reaction leaves the cache as it was and shows a toast.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { showTryLater } from '@/stores/notices/failure'
import { systemLetterService } from './systemLetter'

const systemLettersQuery = queryOptions({ queryKey: ['systemLetters'], queryFn: systemLetterService.list })

export const useSystemLetters = () => useQuery(systemLettersQuery)

export function useLikeSystemLetter(id: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (reaction?: string) => systemLetterService.like(id, reaction),
    onError: () => showTryLater('반응을 남기지 못했어요'),
    // Uses the answer rather than what was sent, since the same reaction may have been taken back.
    // A list that isn't cached stays absent.
    onSuccess: ({ likedAt, reaction }) =>
      cache.setQueryData(systemLettersQuery.queryKey, letters =>
        letters?.map(letter => (letter.id === id ? { ...letter, likedAt, reaction } : letter)),
      ),
  })
}
