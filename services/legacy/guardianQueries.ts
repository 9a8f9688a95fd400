import { queryOptions, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import type { Guardian } from '@/domain/records/account/user'
import type { GuardianChoice } from '@/domain/records/legacy/legacy'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate } from '@/services/invalidate'
import { onPresent } from '@/services/onPresent'
import { guardianService } from './guardian'

const guardiansQuery = queryOptions({ queryKey: ['guardians'], queryFn: guardianService.list })

export const useGuardians = () => useQuery({ ...guardiansQuery, select: ({ guardians }) => guardians })

/**
 * Takes what makes the new choice of the present guardians. The user's record lists them too, so the caller's own
 * `onSuccess` waits until that is fresh.
 */
export function useSetGuardians() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: async (choose: (guardians: Guardian[]) => GuardianChoice) => {
      const known = await cache.ensureQueryData(guardiansQuery)
      return onPresent(known, present => guardianService.setByRecipients(choose(present.guardians), present))
    },
    onSuccess: async saved => {
      // A second choice, made before the list has come again, must start from this one.
      cache.setQueryData(guardiansQuery.queryKey, saved)
      // Other guardians also start the count to the next sign of life anew.
      invalidate(cache, guardiansQuery.queryKey, ['trigger'])
      await refreshUser().catch(() => {})
    },
  })
}

export const useShareNoticeList = () => useMutation({ mutationFn: guardianService.shareNoticeList })

export const useNoticeShares = () => useQuery({ queryKey: ['noticeShares'], queryFn: guardianService.listNoticeShares })
