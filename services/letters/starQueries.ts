/*
 * Keeps the user's stars as one cached list, from which each letter's star is worked out. A toggle
 * changes that list before the server has answered, and a failure puts the earlier list back.
 * Either way the list is then invalidated, so that the server has the last word.
 */
import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { StarredLetter } from '@/domain/records/letters/starredLetter'
import { invalidate } from '@/services/invalidate'
import { showToast } from '@/stores/notices/toast'
import { starService } from './star'

/**
 * Stars on many letters read this one entry, and within 30 seconds a newly mounted one doesn't
 * fetch it again.
 */
const starsQuery = queryOptions({ queryKey: ['stars'], queryFn: starService.list, staleTime: 30_000 })

export const useStars = () => useQuery(starsQuery)

/** The star of one letter. It changes at once, and goes back when it can't be saved. */
export function useStar(kind: StarredLetter['kind'], id: string) {
  const cache = useQueryClient()
  const { queryKey } = starsQuery
  const isOwn = (star: StarredLetter) => star.kind === kind && star.id === id
  // Also false while the list is loading.
  const starred = useStars().data?.some(isOwn) ?? false

  const { mutate, isPending } = useMutation({
    mutationFn: (isStarred: boolean) => starService.set(kind, id, isStarred),
    onMutate: async isStarred => {
      // A fetch already under way could otherwise land after the change and overwrite it with the
      // older list.
      await cache.cancelQueries({ queryKey })
      const before = cache.getQueryData(queryKey) ?? []
      // Taking out the letter's own entry first keeps a repeated star from being listed twice.
      const others = before.filter(star => !isOwn(star))
      cache.setQueryData(queryKey, isStarred ? [{ kind, id, starredAt: new Date().toISOString() }, ...others] : others)
      // Handed to `onError` as its third argument, to be restored there.
      return before
    },
    onError: (_, __, before) => {
      cache.setQueryData(queryKey, before)
      showToast('별을 저장하지 못했어요\n잠시 후 다시 눌러 주세요', 'error', 3000)
    },
    onSettled: () => invalidate(cache, queryKey),
  })
  const toggle = () => {
    // Without an id there is no letter to save a star for, so a press does nothing.
    if (id) mutate(!starred)
  }
  return { starred, toggle, pending: isPending }
}
