import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate } from '@/services/invalidate'
import { guardianService } from './guardian'

const guardiansQuery = queryOptions({ queryKey: ['guardians'], queryFn: guardianService.list })

export const useGuardians = () => useQuery(guardiansQuery)

/** The user's record lists the guardians too, so the caller's own `onSuccess` waits until that is fresh. */
export function useSetGuardians() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: guardianService.setByRecipients,
    onSuccess: async guardians => {
      // A second choice, made before the list has come again, must start from this one.
      cache.setQueryData(guardiansQuery.queryKey, guardians)
      // Other guardians also start the count to the next sign of life anew.
      invalidate(cache, guardiansQuery.queryKey, ['trigger'])
      await refreshUser().catch(() => {})
    },
  })
}

export const useShareNoticeList = () => useMutation({ mutationFn: guardianService.shareNoticeList })

export const useNoticeShares = () => useQuery({ queryKey: ['noticeShares'], queryFn: guardianService.listNoticeShares })
