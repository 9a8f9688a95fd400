import { queryOptions, useMutation, useQueryClient } from '@tanstack/react-query'
import { invalidate } from '@/services/invalidate'
import { showTryLater } from '@/stores/notices/failure'
import { selfLearnedService } from './selfLearned'

/** Of the present self, "now", or of the persona with this id. */
export const selfLearnedQuery = (key: string) =>
  queryOptions({
    queryKey: ['self-learned', key],
    queryFn: () => selfLearnedService.get(key),
    staleTime: 60_000,
  })

type Correction = { id: string; text: string | null }

/** Rewords what was learned of a self, or deletes it when the text is null. The list changes once the server has. */
export function useCorrectSelfLearned(key: string) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: ({ id, text }: Correction) =>
      text === null ? selfLearnedService.remove(id) : selfLearnedService.update(id, text),
    onError: (_, { text }) => showTryLater(`${text === null ? '지우지' : '고치지'} 못했어요`),
    onSettled: () => invalidate(cache, selfLearnedQuery(key).queryKey),
  })
}
